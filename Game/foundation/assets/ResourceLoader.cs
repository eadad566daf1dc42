namespace Plumefrolic;

/// <summary>
/// The one way from an asset's path to the asset. What is missing is null, and nobody is told: callers decide what that means.
/// </summary>
public static class ResourceLoader
{
    public static T? Load<T>(string path) where T : class => Assets.Exists<T>(path) ? Assets.Load<T>(path) : null;

    public static Template? LoadPrefab(string path) => Load<Template>(path);

    /// <summary>Puts a sprite on an image; without one, the image keeps what it shows.</summary>
    public static void LoadSprite(Image image, string path)
    {
        if (Load<Sprite>(path) is { } sprite) image.Sprite = sprite;
    }
}
