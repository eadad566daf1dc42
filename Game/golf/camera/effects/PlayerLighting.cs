namespace Plumefrolic;

/// <summary>The largest angles, in degrees, between the camera and the light on a golfer seen from the front.</summary>
[TemplateRecord]
public sealed class PlayerLighting
{
    /// <summary>For clothes: to either side.</summary>
    public float basicLightingAngleY = 70f;

    /// <summary>For the face: to either side, and upwards.</summary>
    public float faceLightingAngleY = 45f;
    public float faceLightingAngleX = 8f;
}
