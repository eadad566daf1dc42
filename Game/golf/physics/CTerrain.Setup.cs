using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <content>Gets a hole ready once its scene has loaded.</content>
public sealed partial class CTerrain
{
    TeePin? m_sTeePin;
    readonly List<HoleCup> cups = [];
    readonly List<HoleFlag> flags = [];

    /// <summary>From the tee to the cup, as the crow flies.</summary>
    public float m_fHoleDistance { get; private set; }

    /// <summary>The middle of all cups that the green could have.</summary>
    public Vector3 GetHoleCenterPos() => m_sHoleCenterPos;

    Vector3 m_sHoleCenterPos;

    /// <summary>False when the scene lacks the tee or the cup: such a hole can't be played.</summary>
    public bool InitHole()
    {
        ClearCachedCollisionGameObject();
        if (mHoleCupNumber is 0 or > MAX_HOLECUP_COUNT)
        {
            Log.Error($"Invalid holecup[{mHoleCupNumber}]");
            mHoleCupNumber = (byte)Math.Clamp((int)mHoleCupNumber, 1, MAX_HOLECUP_COUNT);
        }
        if (!SetTShotPos(GetTeeNumber()) || !CreateHoleCup()) return false;
        ReadMarkers();
        FindSkillPlaces();
        m_nPlayerWindChange = 0;
        SetPlayerWindChange(0);
        InitFlag();
        LoadWindResource();
        FindGuides();
        SetWeather(mCurStage.GetWeatherType(GetHoleNumber()));
        if (mCurHole is { } hole) UIHoleInfo.Instance?.SetHole(hole);
        return true;
    }

    /// <summary>Places the ball and its peg on a tee; on the hole's first one if it hasn't got this number.</summary>
    public bool SetTShotPos(int tee)
    {
        if (GetPositions("Teeposition") is not { ChildCount: > 0 } tees)
        {
            Log.Error($"Tee Object null[{tee}]");
            return false;
        }
        Vector3 marker = (tees.Find($"T{tee}") ?? tees.Child(0)).Position;
        float height = GetTerrainInfo(marker, out float ground, out _, out _, out _) ? ground : marker.Y;
        m_sTShotPos = marker with { Y = height + BALL_RADIUS_PHYSICS };
        if (m_sTeePin == null) m_sTeePin = MakeThing<TeePin>("teepin");
        SetTeePin(true);
        return true;
    }

    /// <summary>Measures the green where the cup goes.</summary>
    public bool CreateHoleCup()
    {
        if (GetPositions("Holeposition") is not { } places || places.Find($"H{mHoleCupNumber}") is not { } marker)
        {
            Log.Error($"Hole Pos null[{mHoleCupNumber}]");
            return false;
        }
        Vector3 place = marker.Position;
        var aside = new Vector3(HOLE_RADIUS * HoleRatio + 0.02f, 0f, 0f);
        float height = (GetTerrainHeight(place + aside) + GetTerrainHeight(place - aside)) * 0.5f;
        _holePos = place with { Y = height };
        m_fHoleHeightOut = height;
        m_fHoleDistance = BallMaths.DistanceXZ(m_sTShotPos, _holePos);
        m_sHoleCenterPos = GetMiddle(places);

        cups.RemoveAll(static cup => cup == null);
        if (cups.Count == 0 && MakeThing<HoleCup>("hole") is { } made) cups.Add(made);
        foreach (HoleCup cup in cups)
        {
            cup.Transform.Position = _holePos + Vector3.UnitY * 0.01f;
            cup.SetSize(HoleRatio);
        }
        SetHoleCupPillar(true);
        SetHoleCupCursor(false, eCLUB_TYPE.CT_MP);
        return true;
    }

    static Vector3 GetMiddle(Transform places)
    {
        Vector3 sum = Vector3.Zero;
        float highest = float.MinValue;
        foreach (Transform place in places.Children)
        {
            sum += place.Position;
            highest = MathF.Max(highest, place.Position.Y);
        }
        return (sum / places.ChildCount) with { Y = highest };
    }

    void InitFlag()
    {
        flags.RemoveAll(static flag => flag == null);
        if (flags.Count == 0 && MakeThing<HoleFlag>("pole") is { } made) flags.Add(made);
        foreach (HoleFlag flag in flags)
        {
            flag.Transform.Position = _holePos;
            flag.SetWind(m_sCurWindDirection);
            flag.SetCollider(true);
        }
    }

    static T? MakeThing<T>(string name) where T : Component
    {
        string path = PathData.TERRAIN_PREFAB_PATH + name;
        return Assets.Exists<Template>(path) ? Assets.Load<Template>(path)!.Make().Get<T>() : null;
    }

    public void SetTeePin(bool visible) => m_sTeePin?.Reset(m_sTShotPos, visible);

    public void ShotTeePin(Vector3 direction) => m_sTeePin?.Knock(direction);

    public void SetHoleCupPillar(bool enable)
    {
        foreach (HoleCup cup in cups) cup.Pillar.Active = enable;
    }

    public void SetHoleCupCursor(bool enable, eCLUB_TYPE club)
    {
        foreach (HoleCup cup in cups) cup.SetCursor(enable, club);
    }

    public void SetFlagEnable(bool enable)
    {
        foreach (HoleFlag flag in flags) flag.Object.Active = enable;
    }

    public void SetFlagCollider(bool enable)
    {
        foreach (HoleFlag flag in flags) flag.SetCollider(enable);
    }

    public bool GetFlagColliderEnable() => flags is [{ ColliderEnabled: true }, ..];

    /// <summary>How much wider than usual the pole is: an enlarged flag lets the ball through.</summary>
    public float GetFlagScale() => flags is [var flag, ..] ? flag.PoleScale : 0f;

    /// <summary>Asked every frame by the cameras, so that the flag can be seen from afar.</summary>
    public void SetFlagScale(float root, float flag, float poleWidth)
    {
        foreach (HoleFlag shown in flags) shown.SetScale(root, flag, poleWidth, Clock.Delta);
    }
}
