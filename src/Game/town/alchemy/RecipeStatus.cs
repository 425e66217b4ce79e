/*
 * Pairs a recipe's table row with its state, which reads the save at each access.
 */
namespace Game;

public sealed record RecipeStatus(RecipeStaticData StaticData, RecipeRuntimeState RuntimeState);
