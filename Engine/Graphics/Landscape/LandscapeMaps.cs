using System.Numerics;

namespace Engine;

/// <summary>Hands a landscape's maps and colours to the shaders that draw it.</summary>
sealed class LandscapeMaps(LandscapeData data)
{
    static readonly int LieMap = ShaderValue.Number("lieMap");
    static readonly int ColorMap = ShaderValue.Number("colorMap");
    static readonly int NoiseMap = ShaderValue.Number("noise");
    static readonly int Mirror = ShaderValue.Number("mirror");
    static readonly int Mirrored = ShaderValue.Number("mirrored");
    static readonly int MapArea = ShaderValue.Number("mapArea");
    static readonly int BlobArea = ShaderValue.Number("blobArea");
    static readonly int Blobs = ShaderValue.Number("blobs");
    static readonly int Deep = ShaderValue.Number("deep");
    static readonly int Shallow = ShaderValue.Number("shallow");
    static readonly int SkyColor = ShaderValue.Number("skyColor");

    readonly Texture? noise = Assets.Load<Texture>("landscape/noise");
    readonly Vector4[] blobs = new Vector4[ContactShadow.Most];

    /// <summary>Puts the textures into their places for a whole view.</summary>
    public void Bind()
    {
        if (noise is not null) SharedTextures.Bind(SharedTexture.Noise, noise.Id);
        SharedTextures.Bind(SharedTexture.Lies, data.Lies.Id);
        SharedTextures.Bind(SharedTexture.Colors, data.Colors.Id);
    }

    public void Send(ShaderProgram program, View view, Daylight light, bool mirrored)
    {
        program.Set(LieMap, SharedTexture.Lies);
        program.Set(ColorMap, SharedTexture.Colors);
        program.Set(NoiseMap, SharedTexture.Noise);
        program.Set(Mirror, SharedTexture.Mirror);
        program.Set(Mirrored, mirrored ? 1f : 0f);
        program.Set(MapArea, new Vector4(data.Map.X, data.Map.Y, 1f / data.Map.Width, 1f / data.Map.Height));
        program.Set(Deep, light.WaterDeep.ToVector());
        program.Set(Shallow, light.WaterShallow.ToVector());
        program.Set(SkyColor, light.MiddleSky.ToVector());
        program.Set(BlobArea, ContactShadow.Fill(blobs, view.Eye));
        program.Set(Blobs, blobs);
    }
}
