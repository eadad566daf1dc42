using System.Numerics;
using static Plumefrolic.BallMaths;

namespace Plumefrolic;

/// <content>The wind of the hole.</content>
public sealed partial class CTerrain
{
    const float MaxWindSpeed = 10f;

    /// <summary>Before any golfer's ability reduces it.</summary>
    public double m_dDefaultWindSpeed { get; private set; }

    /// <summary>By how much the current golfer reduces the wind.</summary>
    int m_nPlayerWindChange;

    /// <summary>Metres per second.</summary>
    public float m_fCurWindSpeed;

    /// <summary>In degrees: 0 blows along +z, 90 along +x.</summary>
    public float m_fCurWindAngle;

    public Vector3 m_sCurWindDirection = Vector3.UnitZ;

    public readonly float m_fCurTemperature = CConst.DEFAULT_TEMPERATURE;

    public readonly float m_fCurHumidity = CConst.DEFAULT_HUMIDITY;

    public void SetWind(double speed, int angle)
    {
        m_dDefaultWindSpeed = speed;
        m_fCurWindAngle = angle;
        SetPlayerWindChange(m_nPlayerWindChange);
    }

    public void SetPlayerWindChange(int change)
    {
        m_nPlayerWindChange = change;
        ShowWind(new ShotWind(CalcWindDirection((int)m_fCurWindAngle), CalcWindSpeed(m_dDefaultWindSpeed - change)));
    }

    /// <summary>Lets the flags and the air show the wind in which the ball will fly.</summary>
    public void ShowWind(ShotWind wind)
    {
        (m_sCurWindDirection, m_fCurWindSpeed) = wind;
        EffectResources.ChangeWind(m_sCurWindDirection, m_fCurWindSpeed);
        foreach (HoleFlag flag in flags)
            if (flag != null) flag.SetWind(m_sCurWindDirection, m_fCurWindSpeed);
        if (air != null) air.FaceWind(m_sCurWindDirection, m_fCurWindSpeed);
    }

    /// <summary>Rounded to one decimal, and limited to what the flags can show.</summary>
    public static float CalcWindSpeed(double speed) => Math.Clamp((float)Math.Round(speed, 1), 0f, MaxWindSpeed);

    public static Vector3 CalcWindDirection(int angle) => Unit(new Vector3(Sin(angle * CConst.D2R), 0f, Cos(angle * CConst.D2R)));
}
