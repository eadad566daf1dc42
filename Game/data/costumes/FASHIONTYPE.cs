namespace Plumefrolic;

/// <summary>The parts of an outfit, in the order in which models and messages list them.</summary>
public enum FASHIONTYPE
{
    FT_BODY,
    FT_HAIR,
    FT_GLASS,
    FT_BACK,
}
