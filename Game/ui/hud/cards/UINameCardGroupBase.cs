namespace Plumefrolic;

/// <summary>The cards of all players in a round. Each kind of round has its own.</summary>
public abstract class UINameCardGroupBase : UIGameBase, IEmoticonStage
{
    public bool IsAlone => !Room.IsShared || Room.IsRoomBreak;

    /// <summary>Hidden in lessons, where strokes aren't scored, and in films without any display.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && !Room.IsGameTipMode && GameEngine.m_nTestUIRemoveForMovie != 2;
    }

    protected override void OnCreated() => Object.Active = false;

    /// <summary>Creates a card for each player.</summary>
    public abstract void Init();

    /// <summary>Updates the cards from the records.</summary>
    public abstract void Refresh(bool force);

    public virtual void SetEmoticon(long player, int index) { }

    /// <summary>The part of the cards at the right edge of the screen; null if there is none.</summary>
    public virtual UIRect? PartAtRight => null;

    /// <summary>Shows the connection state of a player; null in rounds without online players.</summary>
    public virtual UIConnectionMarks? FindConnectionMarks(long key) => null;
}
