using System.Numerics;

namespace Plumefrolic;

/// <summary>Everything that defines how a ball leaves its lie.</summary>
public readonly record struct Strike(eCLUB_TYPE Club, ShotLaunch Launch, Vector3 Target)
{
    public eIMPACT_ZONE ImpactZone { get; init; }

    /// <summary>The zone of the press, before anything improved it.</summary>
    public eIMPACT_ZONE PressedZone { get; init; }

    public SKILL NormalSkill { get; init; } = SKILL.COUNT;

    public SKILL SpecialSkill { get; init; } = SKILL.COUNT;

    /// <summary>The wind of a recorded shot; if null, the hole's wind is used.</summary>
    public ShotWind? Wind { get; init; }
}
