using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a 3D object in a window, rendered by its own camera far away from everything else.</summary>
static class ObjectPreview
{
    const float PreviewPositionY = -260f, MaxPixelsPerUnit = 2f;

    /// <summary>The object is lit from this many degrees to the side, wherever the sun is.</summary>
    const float LightAngle = 35f;

    /// <param name="name">The texture's name. Previews with the same name show the same.</param>
    public static void Start(Transform subject, Camera camera, TextureImage image, string name)
    {
        subject.Position = new Vector3(0f, PreviewPositionY, 0f);
        subject.Rotation = Turn.Look(-Sun.Current.ToSun with { Y = 0f }) * Turn.FromEuler(0f, LightAngle, 0f);
        CPlayerManager.SetLayerRecursively(subject, Layers.Number("Pet"));
        camera.CullingMask = Layers.Mask("Pet");
        Show(camera, image, name, Math.Clamp(Screen.Height / UIManager.REFERENCE_RESOLUTION.Y, 1f, MaxPixelsPerUnit));
    }

    /// <summary>
    /// Shows a camera's view in a picture. The texture takes the picture's size, even if pictures on other screens share its name.
    /// </summary>
    public static void Show(Camera camera, TextureImage image, string name, float pixelsPerUnit)
    {
        Vector2 size = image.Rect.Size * pixelsPerUnit;
        RenderTexture texture = RenderTextureManager.Instance.CreateForFixedBase(name, (int)size.X, (int)size.Y);
        texture.Resize((int)size.X, (int)size.Y);
        image.Texture = camera.Target = texture;
    }
}
