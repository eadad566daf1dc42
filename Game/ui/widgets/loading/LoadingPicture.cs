namespace Q4;

/// <summary>What fills the screen while a map loads. Without a name, the template's own picture stays.</summary>
public sealed class LoadingPicture : Component
{
    public void Show(string name)
    {
        if (name != "")
            ResourceLoader.LoadSprite(Object.Get<Image>()!, PathData.GetLoadingBGPath(name) + name);
    }
}
