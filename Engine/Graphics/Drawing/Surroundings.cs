using System.Numerics;

namespace Engine;

/// <summary>The values that all shaders share: the eye, the light, the fog, the time.</summary>
static class Surroundings
{
    static readonly int Eye = ShaderValue.Number("eye");
    static readonly int ToSun = ShaderValue.Number("toSun");
    static readonly int Lit = ShaderValue.Number("lit");
    static readonly int Shade = ShaderValue.Number("shade");
    static readonly int FogAway = ShaderValue.Number("fogAway");
    static readonly int FogTowardsSun = ShaderValue.Number("fogTowardsSun");
    static readonly int FogShape = ShaderValue.Number("fogShape");
    static readonly int Time = ShaderValue.Number("time");

    public static void Send(ShaderProgram program, View view)
    {
        Daylight light = Sun.Current;
        program.Set(Eye, view.Eye);
        program.Set(ToSun, light.ToSun);
        program.Set(Lit, light.Lit);
        program.Set(Shade, light.Shade);
        program.Set(FogAway, light.FogAway.ToVector());
        program.Set(FogTowardsSun, light.FogTowardsSun.ToVector());
        program.Set(FogShape, new Vector3(light.FogStart, 1f / light.FogLength, light.FogMost));
        program.Set(Time, Clock.Time);
    }
}
