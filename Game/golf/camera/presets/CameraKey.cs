using System.Numerics;

namespace Plumefrolic;

/// <summary>Where a preset camera is at one moment, and what it shows.</summary>
[TemplateRecord]
public sealed class CameraKey
{
    /// <summary>Seconds; for shots they count from the strike and are negative before it.</summary>
    public float Time;

    /// <summary>Metres to the right, up and ahead.</summary>
    public Vector3 Place;

    /// <summary>The point that is looked at, measured like the place.</summary>
    public Vector3 Look;

    /// <summary>How much the eye follows the ball instead, from 0 to 1.</summary>
    public float Ball;

    public float FieldOfView = 46f;

    /// <summary>The picture jumps here instead of gliding.</summary>
    public bool Cut;
}
