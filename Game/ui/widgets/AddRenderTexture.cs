namespace Plumefrolic;

/// <summary>Ties the picture of the player's caddie together: the camera that draws it, and the images that show it.</summary>
public sealed class AddRenderTexture : Component
{
    const int Size = 256;

    public eComponentType componentType;

    public enum eComponentType
    {
        camera,
        rawImage,
    }

    protected override void OnStarted()
    {
        RenderTexture picture = RenderTextureManager.Instance.CreateForFixedBase(CConst.RT_PET, Size, Size);
        if (componentType == eComponentType.camera && Object.Get<Camera>() is { } camera) camera.Target = picture;
        if (componentType == eComponentType.rawImage && Object.Get<TextureImage>() is { } image) image.Texture = picture;
    }
}
