namespace Plumefrolic;

/// <summary>
/// Connects a camera and a picture of the same name and number to a shared render texture, in whichever order they start.
/// </summary>
public sealed class UI_GearSetRenderTexture : Component
{
    const int TextureSize = 512;

    public string renderTextureName = "gear";
    public int renderTexutreIndex;

    protected override void OnStarted()
    {
        RenderTexture texture = RenderTextureManager.Instance.CreateForFixedBase($"{renderTextureName}{renderTexutreIndex}", TextureSize,
            TextureSize);
        if (Object.Get<Camera>() is { } camera) camera.Target = texture;
        if (Object.Get<TextureImage>() is { } picture) picture.Texture = texture;
    }
}
