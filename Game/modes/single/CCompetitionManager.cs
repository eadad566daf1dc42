namespace Q4;

/// <summary>The tour. None runs yet.</summary>
public sealed class CCompetitionManager : Singleton<CCompetitionManager>
{
    public bool m_bCompetitionEnd;

    /// <summary>Whether the player has yet to begin a tour.</summary>
    public bool IsFirstStartCompetition() => true;

    /// <summary>Finishes what the last tour left open, then goes on.</summary>
    public void PacketProcess(Action next) => next();
}
