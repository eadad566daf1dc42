namespace Plumefrolic;

/// <summary>
/// A menu that needs the multiplayer server. If the player isn't connected to it, the connection is changed first and the menu opens
/// afterwards; its parameters are stored meanwhile.
/// </summary>
sealed class ChannelMenuRoute(eCHANNEL_TYPE channel, string template) : MenuRoute(template)
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        SwitchMatchManager switchMatches = SwitchMatchManager.Instance;
        CNetwork network = Network;
        if (!network.IsConnect(Interface.SESSION_TYPE.MULTI))
        {
            switchMatches.passingParams = change.Metadata; // also replaces the parameters of an earlier, refused attempt
            eSERVER_GAME_REQ[] requests = network.IsConnect(Interface.SESSION_TYPE.GAME)
                ? [eSERVER_GAME_REQ.GAME_REQ_GEARS_INFO, eSERVER_GAME_REQ.GAME_REQ_SPEND_INFO] : [];
            network.networkInfoHelper.RequestInfos(requests,
                () => network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(channel).Await(onRefused: DenyEntry),
                new PacketErrorTrigger(DenyEntry));
            return false;
        }
        if (change.Metadata is null) (change.Metadata, switchMatches.passingParams) = (switchMatches.passingParams, null);
        ClanWarManager clanWar = War;
        if (channel == eCHANNEL_TYPE.CLUB_MODE && clanWar.mClanWarMatchState == eCLANWAR_MATCH_STATE.REQUEST) clanWar.CreateRoom();
        return true;
    }
}
