namespace Plumefrolic;

/// <summary>Properties of the effects' shaders, by their names in the shaders.</summary>
public enum FX_ShaderProperties
{
    _TintColor = 0,
    _Multiplier = 1,
    _USpeed_Main = 2,
    _VSpeed_Main = 3,
    _RotateMain = 4,
    _ColorConst = 5,
    _MixAmount = 6,
    _Color = 7,
    _MaskConst = 8,
    _MaskPow = 9,
    _Cutoff = 10,
    _Cutout = 11,
    _CutoutThickness = 12,
    _MultiplBorder = 13,
    _Speed = 14,
    _OffsetValue = 15,
    _PowDistort = 16,
}
