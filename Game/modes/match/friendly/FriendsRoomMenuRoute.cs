namespace Plumefrolic;

/// <summary>
/// The menu of the room for several players. It needs a room, so a player who comes alone opens one first and then enters it. After a round
/// the player returns to the same room if it still exists.
/// </summary>
sealed class FriendsRoomMenuRoute() : MenuRoute("UI_Friendly_Match_Multi")
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        FriendlyMatchManager friendly = FriendlyMatches;
        CNetwork network = Network;
        bool isAmongOthers = network.IsConnect(SESSION_TYPE.MULTI);
        if (isAmongOthers && friendly.JoinRoomIndex > 0) return true;
        if (isAmongOthers || Windows.CurrentMenuInfo is null)
        {
            friendly.ReturnToGameServer();
            DenyEntry();
            return false;
        }
        friendly.MultiFriendlyMatchState = eFRIENDLY_MATCH_STATE.REQUEST;
        network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.FRIENDLY_MODE).Await(onRefused: DenyEntry);
        return false;
    }
}
