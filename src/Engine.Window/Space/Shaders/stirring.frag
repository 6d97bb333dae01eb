#version 330 core
#define LEAVES
#define FIRE
#define WATER
#include "bend.glsl"
