global using GameFramework;
global using KelmoroScript.Enemy.model;
