namespace Plumefrolic;

/// <summary>How far from the eye, in degrees, the light of a golfer may come that is seen from the front.</summary>
[TemplateRecord]
public sealed class PlayerLighting
{
    /// <summary>For clothes: to either side.</summary>
    public float basicLightingAngleY = 70f;

    /// <summary>For the face: to either side, and how much higher.</summary>
    public float faceLightingAngleY = 45f;
    public float faceLightingAngleX = 8f;
}
