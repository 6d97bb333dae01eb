#version 330 core
#define WATER
#include "bend.glsl"
