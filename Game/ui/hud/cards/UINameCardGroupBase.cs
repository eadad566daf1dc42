namespace Plumefrolic;

/// <summary>The cards of all who play the round. Each kind of round has its own.</summary>
public abstract class UINameCardGroupBase : UIGameBase, IEmoticonStage
{
    public bool IsAlone => !Room.IsShared || Room.IsRoomBreak;

    /// <summary>In lessons strokes are no score.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && !Room.IsGameTipMode;
    }

    protected override void OnCreated() => Object.Active = false;

    /// <summary>Makes a card for everybody who plays.</summary>
    public abstract void Init();

    /// <summary>Reads the records again.</summary>
    public abstract void Refresh(bool force);

    public virtual void SetEmoticon(long player, int index) { }

    /// <summary>What of them stands at the right edge of the screen; null for nothing.</summary>
    public virtual UIRect? AtRight => null;

    /// <summary>Where the connection of a player is shown; null where nobody plays from afar.</summary>
    public virtual UIConnectionMarks? MarksOf(long key) => null;
}
