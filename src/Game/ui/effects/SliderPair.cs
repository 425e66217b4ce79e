namespace Game;

/// <summary>A bar of two sliders whose changes <see cref="SimpleUIEffectCollection"/> plays.</summary>
public sealed record SliderPair(
    Slider actualSlider, Slider changeSlider, ChangeValueColorPair colorPair, float changeDuration, Action? OnChangeComplete = null);

/// <summary>The colour of the changing part of a bar: at rest, in a gain and in a loss.</summary>
public readonly record struct ChangeValueColorPair(Color originColor, Color addColor, Color subColor);
