namespace Q4;

/// <summary>What fills the screen while a map loads. A map without a picture keeps the template's own.</summary>
public sealed class LoadingPicture : Component
{
    public void Show(LoadingUIData data)
    {
        if (data.textureFileName is { Length: > 0 } name)
            ResourceLoader.LoadSprite(Object.Get<Image>()!, PathData.GetLoadingBGPath(name) + name);
    }
}
