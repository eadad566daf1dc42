using System.Numerics;

namespace Engine;

/// <summary>
/// The values that all shaders share while a camera draws: the camera's position, the light, the fog, the shadows, the landscape's maps,
/// the time.
/// </summary>
sealed class SceneUniforms
{
    static readonly int ToPicture = ShaderUniform.GetId("toPicture");
    static readonly int Eye = ShaderUniform.GetId("eye");
    static readonly int ToSun = ShaderUniform.GetId("toSun");
    static readonly int ToClothes = ShaderUniform.GetId("toClothes");
    static readonly int ToSkin = ShaderUniform.GetId("toSkin");
    static readonly int Lit = ShaderUniform.GetId("lit");
    static readonly int Shade = ShaderUniform.GetId("shade");
    static readonly int FogAway = ShaderUniform.GetId("fogAway");
    static readonly int FogTowardsSun = ShaderUniform.GetId("fogTowardsSun");
    static readonly int RimColor = ShaderUniform.GetId("rimColor");
    static readonly int FogShape = ShaderUniform.GetId("fogShape");
    static readonly int Lamps = ShaderUniform.GetId("lamps");
    static readonly int Air = ShaderUniform.GetId("air");
    static readonly int Time = ShaderUniform.GetId("time");
    static readonly int ShadowPicture = ShaderUniform.GetId("shadowPicture");
    static readonly int ToShadow = ShaderUniform.GetId("toShadow");
    static readonly int ShadowArea = ShaderUniform.GetId("shadowArea");

    readonly SunShadow shadow = new();
    readonly WaterMirror mirror = new();

    /// <summary>The camera for which shadow and mirror were drawn.</summary>
    Camera? owner;

    /// <summary>
    /// Whether the current camera uses shadow and mirror. Cameras that only show a golfer or a caddie don't, and leave the main camera's
    /// pictures untouched.
    /// </summary>
    bool usesShadowAndMirror;

    /// <summary>Draws the shadow map and the mirror picture that the camera needs.</summary>
    /// <param name="canReuse">Whether those of the camera's last frame can be used again, if they still exist.</param>
    public void Prepare(Camera camera, RenderTexture target, bool canReuse)
    {
        usesShadowAndMirror = camera.Shadows || camera.Clear == CameraClear.Sky;
        bool mustDraw = usesShadowAndMirror && !(canReuse && ReferenceEquals(camera, owner));
        if (mustDraw) shadow.Draw(camera, this);
        SharedTextures.Bind(SharedTexture.Shadow, shadow.Texture);
        Landscape.Current?.Maps?.Bind();
        if (mustDraw) mirror.Draw(camera, target, this);
        SharedTextures.Bind(SharedTexture.Mirror, mirror.Texture.Id);
        if (usesShadowAndMirror) owner = camera;
    }

    public void Send(ShaderProgram program, View view)
    {
        Daylight light = Sun.Current;
        program.Set(ToPicture, view.ToPicture);
        program.Set(Time, Clock.Time);
        if (view.Pass == Pass.Shadow) return;
        program.Set(Eye, view.Eye);
        program.Set(ToSun, view.LightDirection ?? light.ToSun);
        (Vector3 toClothes, Vector3 toSkin) = view.LightDirection is { } lamp ? (lamp, lamp) : Sun.CurrentLightDirections;
        program.Set(ToClothes, toClothes);
        program.Set(ToSkin, toSkin);
        program.Set(Lit, light.Lit);
        program.Set(Shade, light.Shade);
        program.Set(Lamps, light.Lamps);
        program.Set(Air, light.Air.ToVector());
        program.Set(FogAway, light.FogAwayFromSun.ToVector());
        program.Set(FogTowardsSun, light.FogTowardsSun.ToVector());
        program.Set(RimColor, Color.Lerp(light.FogTowardsSun, Color.White, 0.4f).ToVector());
        program.Set(FogShape, new Vector3(light.FogStart, 1f / light.FogLength, light.MaxFog));
        program.Set(ToShadow, shadow.ToPicture);
        program.Set(ShadowArea, usesShadowAndMirror ? shadow.Area : default);
        program.Set(ShadowPicture, SharedTexture.Shadow);
        Landscape.Current?.Maps?.Send(program, view, light, usesShadowAndMirror && mirror.IsFresh);
    }
}
