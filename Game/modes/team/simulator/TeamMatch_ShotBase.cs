using System.Numerics;

namespace Q4;

/// <summary>The data at the start of a simulated hole. The fields are in the order of the file.</summary>
public sealed class TeamMatch_ShotBase
{
    public uint CourseId;

    /// <summary>The golfer, and what it plays with.</summary>
    public PLAY_DECK_INFO DeckInfo = new();

    /// <summary>The stats that it plays with, by <see cref="eABILITY_TYPE"/>.</summary>
    public int[] Ability = new int[(int)eABILITY_TYPE.MAX];

    public Vector3 TeePos;
    public Vector3 HolePos;

    /// <summary>The aiming line for the long shots of the hole; -1 until the first one.</summary>
    public int SimulationIdx = -1;
}
