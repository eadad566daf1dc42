using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a thing of three dimensions in a window: far from everything else, an eye of its own films it.</summary>
static class ThingFilm
{
    const float Depth = -260f, MostPixelsAUnit = 2f;

    /// <summary>Its front is lit from the side by so many degrees, wherever the sun stands.</summary>
    const float BesideSun = 35f;

    /// <param name="name">Two films of one name would show the same.</param>
    public static void Start(Transform thing, Camera eye, TextureImage picture, string name)
    {
        thing.Position = new Vector3(0f, Depth, 0f);
        thing.Rotation = Turn.Look(-Sun.Current.ToSun with { Y = 0f }) * Turn.FromEuler(0f, BesideSun, 0f);
        CPlayerManager.SetLayerRecursively(thing, Layers.Number("Pet"));
        eye.CullingMask = Layers.Mask("Pet");
        Show(eye, picture, name, Math.Clamp(Screen.Height / UIManager.REFERENCE_RESOLUTION.Y, 1f, MostPixelsAUnit));
    }

    /// <summary>
    /// Lets a picture show what an eye sees. The film takes the picture's form, though others on other screens share its name.
    /// </summary>
    public static void Show(Camera eye, TextureImage picture, string name, float pixelsAUnit)
    {
        Vector2 size = picture.Rect.Size * pixelsAUnit;
        RenderTexture film = RenderTextureManager.Instance.CreateForFixedBase(name, (int)size.X, (int)size.Y);
        film.Resize((int)size.X, (int)size.Y);
        picture.Texture = eye.Target = film;
    }
}
