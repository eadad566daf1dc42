namespace Plumefrolic;

/// <summary>A list of which one entry is always the present one.</summary>
public interface IPaged
{
    int CurIndex { get; }

    int MaxIndex { get; }

    /// <summary>The player hasn't seen the entry yet.</summary>
    bool IsNew(int index) => false;

    /// <summary>Glides to an entry.</summary>
    void TurnTo(int index);
}
