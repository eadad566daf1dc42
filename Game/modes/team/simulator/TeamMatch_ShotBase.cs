using System.Numerics;

namespace Q4;

/// <summary>What stands before a hole of a team match begins. It is saved in this order.</summary>
public sealed class TeamMatch_ShotBase
{
    public uint CourseId;

    /// <summary>The golfer, and what it plays with.</summary>
    public PLAY_DECK_INFO DeckInfo = new();

    /// <summary>The stats that it plays with, by <see cref="eABILITY_TYPE"/>.</summary>
    public int[] Ability = new int[(int)eABILITY_TYPE.MAX];

    public Vector3 TeePos;
    public Vector3 HolePos;

    /// <summary>The line that the long shots of the hole follow; -1 until the first of them.</summary>
    public int SimulationIdx = -1;
}
