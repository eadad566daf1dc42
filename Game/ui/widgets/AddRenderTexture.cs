namespace Plumefrolic;

/// <summary>Connects the camera that films the player's caddie with the images that show it.</summary>
public sealed class AddRenderTexture : Component
{
    const int MaxTextureSize = 256;

    /// <summary>Twice its width in the HUD, so that each pixel there is the average of four.</summary>
    const float Width = 160f;

    public eComponentType componentType;

    public enum eComponentType
    {
        camera,
        rawImage,
    }

    protected override void OnStarted()
    {
        int size = Math.Min((int)(Width * Screen.Height / UIManager.REFERENCE_RESOLUTION.Y), MaxTextureSize);
        RenderTexture picture = RenderTextureManager.Instance.CreateForFixedBase(CConst.RT_PET, size, size);
        picture.Resize(size, size);
        if (componentType == eComponentType.camera && Object.Get<Camera>() is { } camera) camera.Target = picture;
        if (componentType == eComponentType.rawImage && Object.Get<TextureImage>() is { } image) image.Texture = picture;
    }
}
