using System.Numerics;

namespace Engine;

/// <summary>The values that all shaders share: the eye, the light, the fog, the shadows, the time.</summary>
static class Surroundings
{
    static readonly int ToPicture = ShaderValue.Number("toPicture");
    static readonly int Eye = ShaderValue.Number("eye");
    static readonly int ToSun = ShaderValue.Number("toSun");
    static readonly int Lit = ShaderValue.Number("lit");
    static readonly int Shade = ShaderValue.Number("shade");
    static readonly int FogAway = ShaderValue.Number("fogAway");
    static readonly int FogTowardsSun = ShaderValue.Number("fogTowardsSun");
    static readonly int FogShape = ShaderValue.Number("fogShape");
    static readonly int Time = ShaderValue.Number("time");
    static readonly int ShadowPicture = ShaderValue.Number("shadowPicture");
    static readonly int ToShadow = ShaderValue.Number("toShadow");
    static readonly int ShadowArea = ShaderValue.Number("shadowArea");

    public static void Send(ShaderProgram program, View view, SunShadow shadow)
    {
        Daylight light = Sun.Current;
        program.Set(ToPicture, view.ToPicture);
        program.Set(Eye, view.Eye);
        program.Set(ToSun, light.ToSun);
        program.Set(Lit, light.Lit);
        program.Set(Shade, light.Shade);
        program.Set(FogAway, light.FogAway.ToVector());
        program.Set(FogTowardsSun, light.FogTowardsSun.ToVector());
        program.Set(FogShape, new Vector3(light.FogStart, 1f / light.FogLength, light.FogMost));
        program.Set(Time, Clock.Time);
        if (view.Pass == Pass.Shadow) return;
        program.Set(ToShadow, shadow.View.ToPicture);
        program.Set(ShadowArea, shadow.Area);
        program.Set(ShadowPicture, SharedTexture.Shadow);
    }
}
