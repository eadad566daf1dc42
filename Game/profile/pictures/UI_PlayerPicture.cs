namespace Plumefrolic;

/// <summary>A player's chosen picture, or else the face of the player's golfer.</summary>
public sealed class UI_PlayerPicture : Component, IRefreshable
{
    /// <summary>The colour of the symbol for unknown players.</summary>
    static readonly Color UnknownPlayerColor = Template.Parts.Colors["ink3"];

    public Image m_Face;
    public SceneObject m_Frame;
    public Image m_Portrait;

    (long Player, eCHAR_TYPE Golfer)? current;

    /// <param name="golfer">The leader of the player's team; NONE if the game doesn't know it. Then the platform is asked.</param>
    public void Show(long playerId, eCHAR_TYPE golfer)
    {
        current = (playerId, golfer);
        string picture = ProfileSpritePool.Instance.GetSprite(playerId);
        if (golfer == eCHAR_TYPE.NONE) golfer = ProfileSpritePool.GetGolfer(playerId);
        (m_Frame.Active, m_Face.Object.Active) = (picture != "", picture == "");
        m_Face.Color = Golfers.GetSlotInfo(golfer) is null ? UnknownPlayerColor : Color.White;
        if (picture == "") UIUtil.ShowGolferIcon(golfer, m_Face);
        else NewsfeedPictures.ShowSpeaker(picture, m_Portrait);
    }

    /// <summary>The platform may have sent the player's picture in the meantime.</summary>
    void IRefreshable.Refresh() => Redraw();

    /// <summary>The picture may have changed while it was hidden.</summary>
    protected override void OnEnabled() => Redraw();

    void Redraw()
    {
        if (current is var (playerId, golfer)) Show(playerId, golfer);
    }

    /// <summary>The first picture requests all those that were shown since the last frame.</summary>
    protected override void OnFrame() => ProfileSpritePool.Instance.StartRequestFromFailList();
}
