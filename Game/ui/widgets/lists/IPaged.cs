namespace Plumefrolic;

/// <summary>A list with one current entry.</summary>
public interface IPaged
{
    int CurIndex { get; }

    int MaxIndex { get; }

    /// <summary>Whether the player hasn't seen the entry yet.</summary>
    bool IsNew(int index) => false;

    /// <summary>Moves to an entry.</summary>
    void TurnTo(int index);
}
