namespace Plumefrolic;

/// <summary>
/// A window about a player. The golfer that it describes stands beside it in its outfit, in the lobby with a caddie and a trophy.
/// </summary>
public abstract class UIGolferProfile : UIStagePopup
{
    /// <summary>How dark it is behind the profile in a round.</summary>
    const float AlphaWithoutStage = 0.9f;

    public UI_PlayerPicture m_ImgUserProfile;
    public Q4Text m_UserIdTxt;

    /// <summary>The golfer in a round, where there is no stage.</summary>
    public UI_CharacterRenderTexture m_Figure;

    /// <summary>Clothes, hair, face and bag.</summary>
    public UI_ProfileGear[] m_Costume;

    protected ProfileView View { get; private set; }

    protected ProfileGolfer? ShownGolfer { get; private set; }

    /// <summary>Stays open below other windows, because these show details of the profile.</summary>
    protected override bool HidesWhenCovered => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (CSceneMgr.Instance.CurrentScene is not SceneDemo) BackgroundAlphaControl?.backgroundAlpha = AlphaWithoutStage;
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        View = metadata!.Get<ProfileView>("profile")!;
        if (CSceneMgr.Instance.CurrentScene is SceneDemo) TakeStage(LobbyStage.HideFigures());
        m_UserIdTxt.text = View.Name;
        if (View.Leader is { } leader) ShowGolfer(leader);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (ShownGolfer is { } golfer) m_ImgUserProfile.Show(View.PlayerId, golfer.Type);
    }

    /// <summary>Shows another golfer of the player beside the profile.</summary>
    protected void ShowGolfer(ProfileGolfer golfer)
    {
        ShownGolfer = golfer;
        m_ImgUserProfile.Show(View.PlayerId, golfer.Type);
        PLAY_DECK_INFO deck = golfer.Deck;
        for (int i = 0; i < m_Costume.Length; i++)
            m_Costume[i].ShowCostume(golfer.Type, ITEM_TYPE.CLOTHES + i, deck.costume[i], deck.costumeRank[i]);
        if (HasStage) LobbyStage.OpenProfile(deck, golfer.PrideId);
        else m_Figure.Show(deck);
    }

    public void OnClickGolfer() => LobbyStage.Current?.ShowOff();

    public void OnClickCaddie() => LobbyStage.Current?.ShowOffCaddie();
}
