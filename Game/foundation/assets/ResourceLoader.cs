namespace Plumefrolic;

/// <summary>Loads assets by path. A missing asset is null and isn't logged, since only the caller knows whether that is an error.</summary>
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
