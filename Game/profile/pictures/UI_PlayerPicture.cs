namespace Plumefrolic;

/// <summary>A player's own picture; the face of his golfer if he has chosen none.</summary>
public sealed class UI_PlayerPicture : Component, IFollowsChanges
{
    /// <summary>Of the sign that stands for players who aren't known.</summary>
    static readonly Color Stranger = Template.Parts.Colors["ink3"];

    public Image m_Face;
    public SceneObject m_Frame;
    public Image m_Portrait;

    (long Player, eCHAR_TYPE Golfer)? shown;

    /// <param name="golfer">Who leads his team; NONE if the game hasn't heard of it. Then the platform is asked.</param>
    public void Show(long player, eCHAR_TYPE golfer)
    {
        shown = (player, golfer);
        string look = ProfileSpritePool.Instance.GetSprite(player);
        if (golfer == eCHAR_TYPE.NONE) golfer = ProfileSpritePool.GolferOf(player);
        (m_Frame.Active, m_Face.Object.Active) = (look != "", look == "");
        m_Face.Color = Golfers.GetSlotInfo(golfer) is null ? Stranger : Color.White;
        if (look == "") UIUtil.ShowGolferIcon(golfer, m_Face);
        else NewsfeedPictures.ShowSpeaker(look, m_Portrait);
    }

    /// <summary>The platform may have told of the player's choice meanwhile.</summary>
    void IFollowsChanges.Refresh() => ShowAnew();

    /// <summary>The same while nobody could see it.</summary>
    protected override void OnEnabled() => ShowAnew();

    void ShowAnew()
    {
        if (shown is var (player, golfer)) Show(player, golfer);
    }

    /// <summary>The first one asks for all that have been shown since the last frame.</summary>
    protected override void OnFrame() => ProfileSpritePool.Instance.StartRequestFromFailList();
}
