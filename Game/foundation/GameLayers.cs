namespace Plumefrolic;

/// <summary>The layers that the game's cameras and rays distinguish.</summary>
public static class GameLayers
{
    public static void Define() => Layers.Define(
        "Object", "Flag", "Ball", "Player", "PlayerHead", "Pet", "Terrain", "Shadow", "Mask", "Drama", "TransparentFX",
        "UI", "3DUI", "GUI", "Background", "Background UI");
}
