/*
 * Checks how pooled copies are built, reused and destroyed. A pool is found by its build function,
 * and both build functions here count into one static counter, which the fixture sets to zero
 * before each test.
 */
#include "engine/core/SceneTree.h"
#include "framework/ObjectPool.h"

#include <gtest/gtest.h>

static int built;
static void Spark(SceneObject&) { ++built; }
static void Point(SceneObject& point) { point.SetName("Point"), ++built; }

struct ObjectPoolTest : testing::Test {
	SceneTree scenes;
	SceneObject& parent = *scenes.ActiveScene().AddChild("Parent");

	ObjectPoolTest() { built = 0; }
};

TEST_F(ObjectPoolTest, BuildsOnlyWhenNothingIsIdle) {
	ObjectPool::CreatePool(Spark, 3);
	// The pool already exists, so this call builds nothing: three copies, not nine or twelve.
	ObjectPool::CreatePool(Spark, 9);
	EXPECT_EQ(built, 3);
	for (int i = 0; i < 4; ++i)
		EXPECT_TRUE(ObjectPool::Spawn(Spark, parent, {float(i), 0})->IsActive());
	EXPECT_EQ(built, 4);
	EXPECT_EQ(parent.Children().size(), 4u);

	SceneObject* point = ObjectPool::Spawn(Point, parent);
	ObjectPool::RecycleAll(Spark);
	EXPECT_EQ(parent.Children().size(), 1u);
	EXPECT_TRUE(point->IsActive());
	for (int i = 0; i < 4; ++i)
		EXPECT_EQ(ObjectPool::Spawn(Spark, parent, {7, 8})->position, Vec3(7, 8));
	// Four sparks and one point: the second four spawns were served from the recycled ones.
	EXPECT_EQ(built, 5);
}

TEST_F(ObjectPoolTest, WhatThePoolDidNotHandOutIsDestroyed) {
	const Ref<SceneObject> loose = ObjectPool::Spawn(Point, parent);
	ObjectPool::Recycle(*loose);

	ObjectPool::CreatePool(Spark);
	const Ref<SceneObject> twice = ObjectPool::Spawn(Spark, parent);
	ObjectPool::Recycle(*twice);
	// The first call makes the copy idle, the second finds it already back and destroys it, so it
	// must not be handed out again.
	ObjectPool::Recycle(*twice);
	EXPECT_NE(ObjectPool::Spawn(Spark, parent), twice.Get());
	scenes.Frame(0.1f);
	EXPECT_FALSE(loose);
	EXPECT_FALSE(twice);
}

TEST_F(ObjectPoolTest, CopiesMayGoWithTheirParent) {
	ObjectPool::CreatePool(Spark, 1);
	ObjectPool::Spawn(Spark, parent);
	parent.Destroy();
	scenes.Frame(0.1f);
	ObjectPool::RecycleAll(Spark);
	EXPECT_TRUE(ObjectPool::Spawn(Spark, scenes.ActiveScene())->IsActive());
	EXPECT_EQ(built, 2);
}
