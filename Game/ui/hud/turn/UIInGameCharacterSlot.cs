namespace Plumefrolic;

/// <summary>A golfer in the playing order. The active one is marked.</summary>
public sealed class UIInGameCharacterSlot : UIGameBase
{
    public Image characterImage;
    [Optional] public Q4Text? sequanceText;
    public SceneObject marker;

    public eCHAR_TYPE CharType { get; private set; } = eCHAR_TYPE.D02;

    public int SequanceIndex { get; private set; }

    public void SetData(eCHAR_TYPE charType, int sequanceIndex)
    {
        (CharType, SequanceIndex) = (charType, sequanceIndex);
        UIUtil.ShowPictureLater(CUtil.GetCharacterFaceImageName(charType), characterImage);
        sequanceText?.text = $"{sequanceIndex}";
        RefreshMarker();
    }

    protected override void OnFrame() => RefreshMarker();

    /// <summary>Also compares whether the golfer is borrowed, because the player may have the same character.</summary>
    void RefreshMarker()
    {
        if (Golfer is not { } golfer || Room.GetPlayerByVexaID(golfer.mVexaID) is not { } player) return;
        marker.Active = player.CharType == CharType && player.isFriendCharDeckIndex(SequanceIndex - 1) == player.IsFriendChar();
    }
}
