namespace Plumefrolic;

/// <content>Menus that belong to the server on which players meet. The way there leads through a change of the channel.</content>
static partial class MenuEntrance
{
    static bool MayEnterClan()
    {
        if (CNetwork.Instance.IsConnect(Interface.SESSION_TYPE.MULTI))
        {
            ClanWarManager.Instance.mClanWarMatchState = eCLANWAR_MATCH_STATE.LOBBY;
            ClanWarManager.Instance.ReturnToGameServer();
            return false;
        }
        if (ClanManager.Instance.isInitCompleted) return true;
        Windows.ShowInstancePopup("CLAN_MESSAGE_36");
        return false;
    }

    /// <summary>
    /// Lets the player in who is on the menu's channel. Anybody else is moved there first, and comes back with a second request; what the
    /// menu was given waits meanwhile.
    /// </summary>
    static bool IsOnChannel(MenuRequest request, eCHANNEL_TYPE channel)
    {
        SwitchMatchManager waiting = SwitchMatchManager.Instance;
        CNetwork network = CNetwork.Instance;
        if (!network.IsConnect(Interface.SESSION_TYPE.MULTI))
        {
            waiting.passingParams = request.Bag ?? waiting.passingParams;
            eSERVER_GAME_REQ[] first = network.IsConnect(Interface.SESSION_TYPE.GAME)
                ? [eSERVER_GAME_REQ.GAME_REQ_GEARS_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO] : [];
            network.networkInfoHelper.RequestInfos(first, () => network.Send(new sGAME_REQ_MULTIPLAY_CHANNEL_MOVE { chType = channel }));
            return false;
        }
        if (request.Bag is null && waiting.passingParams is { } kept)
        {
            foreach ((string key, object? value) in kept) request.Add(key, value);
            waiting.passingParams = null;
        }
        ClanWarManager war = ClanWarManager.Instance;
        if (channel == eCHANNEL_TYPE.CLUB_MODE && war.mClanWarMatchState == eCLANWAR_MATCH_STATE.REQUEST) war.CreateRoom();
        return true;
    }
}
