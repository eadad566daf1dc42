namespace Plumefrolic;

/// <summary>The order in which the golfers of a deck play, in modes where they change after each stroke.</summary>
public sealed class UIInGameCharacterSequanceInfo : UIGameBase
{
    public UIInGameCharacterSlot memberIcon;
    public SceneObject arrow;
    public Transform root;

    static bool HasOrder =>
        Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI && Participant is { } player && player.GetPlayDeckInfo().Count > 1;

    static NetPlayer? Participant => Golfer is { } golfer ? Room.GetPlayerByVexaID(golfer.mVexaID) : null;

    public override bool IsActive
    {
        get => HasOrder && base.IsActive;
        set
        {
            base.IsActive = value && HasOrder;
            if (IsActive) SetData();
        }
    }

    /// <summary>Rebuilds the row. Called when another golfer's turn starts.</summary>
    public void SetData()
    {
        for (int i = root.ChildCount - 1; i >= 0; i--)
            if (root.Child(i) != memberIcon.Transform && root.Child(i) != arrow.Transform) root.Child(i).Object.Destroy();
        memberIcon.Object.Active = arrow.Active = false;
        if (Participant?.GetPlayDeckInfo() is not { Count: > 0 } deck)
        {
            Object.Active = false;
            return;
        }
        for (int i = 0; i < deck.Count; i++)
        {
            if (i > 0) arrow.Copy(root).Active = true;
            SceneObject member = memberIcon.Object.Copy(root);
            member.Active = true;
            member.Get<UIInGameCharacterSlot>()!.SetData(deck[i].charType, i + 1);
        }
    }
}
