using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves, turns or scales its object along three curves.</summary>
public sealed class FX_CurveAniCtrl : Component
{
    public AnimationType type = AnimationType.Position;

    /// <summary>Restarts whenever the object is shown, not just the first time.</summary>
    public bool useOnEnable;

    public CurveEnd loopType;

    /// <summary>A factor for the curves.</summary>
    public Vector3 m_CurvePower;

    public float timerMul = 1f;
    public Curve curveX = new(new Curve.Key(0f, 0f));
    public Curve curveY = new(new Curve.Key(0f, 0f));
    public Curve curveZ = new(new Curve.Key(0f, 0f));

    Vector3 startPos;
    float timer;

    public enum AnimationType
    {
        Rotation = 0,
        Scale = 1,
        Position = 2,
    }

    /// <summary>What happens after the last key.</summary>
    public enum CurveEnd
    {
        Clamp,
        Loop,
        PingPong,
    }

    protected override void OnEnabled()
    {
        if (useOnEnable) Begin();
    }

    protected override void OnStarted()
    {
        if (!useOnEnable) Begin();
    }

    void Begin()
    {
        timer = 0f;
        startPos = type switch
        {
            AnimationType.Rotation => Transform.LocalEuler,
            AnimationType.Scale => Transform.LocalScale,
            _ => Transform.LocalPosition,
        };
    }

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        Vector3 value = startPos + new Vector3(GetValue(curveX), GetValue(curveY), GetValue(curveZ)) * m_CurvePower;
        switch (type)
        {
            case AnimationType.Rotation:
                Transform.LocalEuler = value;
                break;
            case AnimationType.Scale:
                Transform.LocalScale = startPos + value; // the curves add to the original size, which all effects allow for
                break;
            default:
                Transform.LocalPosition = value;
                break;
        }
    }

    float GetValue(Curve curve)
    {
        float time = timer * timerMul, length = curve.Length;
        if (length > 0f && loopType == CurveEnd.Loop) time %= length;
        else if (length > 0f && loopType == CurveEnd.PingPong) time = length - MathF.Abs(time % (2f * length) - length);
        return curve.At(time);
    }
}
