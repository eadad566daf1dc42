namespace Plumefrolic;

/// <summary>Finds players by name. The last opponent is suggested.</summary>
public sealed class UI_FriendAdd : Component
{
    public Q4InputField m_IdInput;
    public UI_FriendButton m_SearchUser;
    public Q4Button m_BtnSearchAdd;
    public SceneObject m_TextSearchMsg;
    public SceneObject m_MatchUser;
    public UI_PlayerPicture m_MatchFace;
    public Q4Text m_MatchName;
    public SceneObject m_NoMatchUser;
    public Q4Button m_BtnMatchAdd;

    FRIEND_INFO? foundPlayer;

    static string LastName => FriendManager.RecentMatchUser;

    static long LastPlayer => FriendManager.RecentMatchUserId;

    protected override void OnCreated() => m_IdInput.DisallowEmoji();

    public void Open() => Show(null);

    public void SetData()
    {
        m_MatchUser.Active = LastPlayer != 0;
        m_NoMatchUser.Active = LastPlayer == 0;
        m_MatchName.text = LastName;
        m_MatchFace.Show(LastPlayer, FriendManager.RecentMatchUserFace);
        m_BtnMatchAdd.Interactable = !Friends.IsFriend(LastName);
        m_BtnSearchAdd.Interactable = foundPlayer is null || Friends.GetFreind(foundPlayer.friendVexaKey) is null;
    }

    void Show(FRIEND_INFO? info)
    {
        foundPlayer = info;
        m_TextSearchMsg.Active = false;
        m_SearchUser.Object.Active = info is not null;
        if (info is not null) m_SearchUser.SetData(info);
        SetData();
    }

    public void OnClickSearch()
    {
        string name = m_IdInput.Content.Trim();
        if (name == "") UIWindowManager.Instance?.ShowInstancePopup("FREIDN_SEARCH");
        else if (name.Equals(Login.teamName, StringComparison.OrdinalIgnoreCase))
            UIWindowManager.Instance?.ShowInstancePopup("FRIEND_SELF");
        else
        {
            m_TextSearchMsg.Active = false;
            Network.GAME_REQ_FRIEND_SEARCH(name).Await();
        }
    }

    public void SearchFriendSuccess(FRIEND_INFO info)
    {
        m_IdInput.Content = info.teamName.Text();
        Show(info);
    }

    public void SearchFriendFail()
    {
        Show(null);
        m_TextSearchMsg.Active = true;
    }

    public void OnClickSearchAdd()
    {
        if (foundPlayer is not null) FriendChecks.SendFriendRequest(foundPlayer.teamName.Text());
    }

    public void OnClickMatchAdd() => FriendChecks.SendFriendRequest(LastName);

    public void OnClickMatchProfile() => PlayerProfile.ReqFriendData(LastPlayer, LastName);

    public void AddFriendSuccess()
    {
        m_IdInput.Content = "";
        Show(null);
    }
}
