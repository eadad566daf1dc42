namespace Plumefrolic;

/// <summary>Finds players in the same local network. Two players who ask each other here become friends.</summary>
public sealed class UI_FriendBluetooth : UIPopupBase
{
    const int m_nTextAniMaxCount = 3;
    const float DotInterval = 0.3f;

    public Q4Text m_TextTitle;
    public InfinityScrollView m_FriendButtonParent;
    public InfinityScrollView m_FriendRequestButtonParent;

    /// <summary>Explains why nobody can be found.</summary>
    public SceneObject m_Deaf;

    /// <summary>Explains how two players become friends here, and then shows who has.</summary>
    public Q4Text m_Help;

    readonly OrderedDictionary<string, long> foundPlayers = [], requestedPlayers = [];

    int m_nTextAniCount;
    float textUpdateTime;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Network.GAME_REQ_BLUETOOTH_PAGE_CLEAR();
        m_Deaf.Active = !NativePlugin.SearchBluetooth($"{Login.teamName}:{Login.playerID}");
        Refresh();
    }

    protected override void OnFrame()
    {
        NativePlugin.UpdateNearbyPlayers();
        if ((textUpdateTime += Clock.RealDelta) < DotInterval) return;
        textUpdateTime = 0f;
        m_nTextAniCount = (m_nTextAniCount + 1) % (m_nTextAniMaxCount + 1);
        ShowTitle();
    }

    void ShowTitle() => m_TextTitle.text = m_Deaf.Active ? CTextData.GetText("NEARBY_TITLE")
        : CTextData.GetText("FRIEND_FIND") + new string('.', m_nTextAniCount);

    void Refresh()
    {
        ShowTitle();
        Show(m_FriendButtonParent, foundPlayers, isRequested: false);
        Show(m_FriendRequestButtonParent, requestedPlayers, isRequested: true);
        string? friend = foundPlayers.Keys.Concat(requestedPlayers.Keys).LastOrDefault(Friends.IsFriend); // the newest one
        m_Help.text = friend is null ? CTextData.GetText("NEARBY_HELP") : CTextData.GetTextFormat("NEARBY_FRIEND", friend);
    }

    /// <summary>Updates the lists, because players may have become friends in another way.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    /// <summary>Shows a list that can be scrolled, because there may be more players than fit into the window.</summary>
    void Show(InfinityScrollView list, OrderedDictionary<string, long> players, bool isRequested) =>
        list.Show([.. players.Where(static player => !Friends.IsFriend(player.Key))
            .Select(player => new NearbyEntry(player.Key, player.Value, isRequested))], resetPosition: false);

    public void CreateUser(string userName, long vexaKey)
    {
        if (requestedPlayers.ContainsKey(userName) || !foundPlayers.TryAdd(userName, vexaKey)) return;
        Refresh();
    }

    public void RemoveUser(string userName)
    {
        if (foundPlayers.Remove(userName)) Refresh();
    }

    /// <summary>Called when the player has asked somebody, and waits to be asked in return.</summary>
    public void CreateRequestUser(string userName)
    {
        requestedPlayers.TryAdd(userName, foundPlayers.GetValueOrDefault(userName));
        foundPlayers.Remove(userName);
        Refresh();
    }

    public override void OnExit()
    {
        NativePlugin.StopBluetooth();
        if (Network.IsConnectToGameServer()) Network.GAME_REQ_BLUETOOTH_PAGE_CLEAR();
        base.OnExit();
    }
}

public readonly record struct NearbyEntry(string Name, long Player, bool IsRequested);

/// <summary>A player in the same local network.</summary>
public sealed class UI_NearbyPlayer : InfinityCell<NearbyEntry>
{
    public UI_PlayerPicture m_Picture;
    public Q4Text m_TextName;
    public Q4Text m_Note;
    public SceneObject m_BtnAdd;
    public SceneObject m_Waits;

    protected override void Show(NearbyEntry player)
    {
        Object.Name = $"Nearby{player.Name}";
        m_Picture.Show(player.Player, eCHAR_TYPE.NONE); // the leader of the team isn't announced
        m_TextName.text = player.Name;
        m_Note.TextKey = player.IsRequested ? "NEARBY_WAITS" : "NEARBY_HERE";
        (m_BtnAdd.Active, m_Waits.Active) = (!player.IsRequested, player.IsRequested);
    }

    public void OnClickBluetoothAdd()
    {
        if (FriendChecks.CanSendRequest()) Network.GAME_REQ_FRIEND_BLUETOOTH_ADD(m_TextName.text).Await();
    }
}
