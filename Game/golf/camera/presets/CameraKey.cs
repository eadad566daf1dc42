using System.Numerics;

namespace Plumefrolic;

/// <summary>A preset camera's position and view at one moment.</summary>
[TemplateRecord]
public sealed class CameraKey
{
    /// <summary>Seconds; for shots they count from the strike and are negative before it.</summary>
    public float Time;

    /// <summary>Metres to the right, up and ahead.</summary>
    public Vector3 Place;

    /// <summary>The point to look at, in the same coordinates.</summary>
    public Vector3 Look;

    /// <summary>How much the camera follows the ball instead, from 0 to 1.</summary>
    public float Ball;

    public float FieldOfView = 46f;

    /// <summary>Whether the view jumps here instead of gliding.</summary>
    public bool Cut;
}
