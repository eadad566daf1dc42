namespace Plumefrolic;

/// <summary>The layers that cameras and rays of the game tell apart.</summary>
public static class GameLayers
{
    public static void Define() => Layers.Define(
        "Object", "Flag", "Ball", "Player", "PlayerHead", "Pet", "Terrain", "Shadow", "Mask", "Drama", "TransparentFX",
        "UI", "3DUI", "GUI", "Background", "Background UI");
}
