using System.Numerics;

namespace Plumefrolic;

/// <summary>All that sends a ball off from where it lies.</summary>
public readonly record struct Strike(eCLUB_TYPE Club, ShotLaunch Launch, Vector3 Target)
{
    public eIMPACT_ZONE Zone { get; init; }

    /// <summary>The zone before anything lifted the press out of it.</summary>
    public eIMPACT_ZONE Pressed { get; init; }

    public SKILL Shape { get; init; } = SKILL.COUNT;

    public SKILL Special { get; init; } = SKILL.COUNT;

    /// <summary>The wind that a recorded shot met; without one, the hole's own blows.</summary>
    public ShotWind? Wind { get; init; }
}
