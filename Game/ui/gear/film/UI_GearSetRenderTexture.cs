namespace Plumefrolic;

/// <summary>
/// Connects a camera and a picture of the same name and number to a shared render texture, in whichever order they start.
/// </summary>
public sealed class UI_GearSetRenderTexture : Component
{
    const int Size = 512;

    public string renderTextureName = "gear";
    public int renderTexutreIndex;

    protected override void OnStarted()
    {
        RenderTexture shared = RenderTextureManager.Instance.CreateForFixedBase($"{renderTextureName}{renderTexutreIndex}", Size, Size);
        if (Object.Get<Camera>() is { } eye) eye.Target = shared;
        if (Object.Get<TextureImage>() is { } picture) picture.Texture = shared;
    }
}
