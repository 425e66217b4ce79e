namespace Engine;

/// <summary>Putting interface objects together.</summary>
public static class SceneObjectRects
{
    /// <summary>A child that is placed as the designs give it: pixels from this object's upper left corner.</summary>
    public static SceneObject Box(this SceneObject parent, string name, float x, float y, float width, float height)
    {
        var child = new SceneObject(name, parent);
        child.Add<RectNode>().Place(x, y, width, height);
        return child;
    }

    /// <summary>A child that fills this object.</summary>
    public static SceneObject Layer(this SceneObject parent, string name)
    {
        var child = new SceneObject(name, parent);
        child.Add<RectNode>().Fill();
        return child;
    }
}
