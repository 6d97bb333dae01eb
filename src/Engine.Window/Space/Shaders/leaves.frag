#version 330 core
#define LEAVES
#include "bend.glsl"
