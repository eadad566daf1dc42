using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The entry to the clan menu. Players on the server for clan matches leave it first.</summary>
sealed class ClanMenuRoute() : MenuRoute("UI_Clan_New", GAME_REQ_GEARS_INFO, GAME_REQ_SPEND_INFO)
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        if (Network.IsConnect(Interface.SESSION_TYPE.MULTI))
        {
            War.mClanWarMatchState = eCLANWAR_MATCH_STATE.LOBBY;
            War.ReturnToGameServer();
            return false;
        }
        if (Clans.isInitCompleted) return true;
        DenyEntry(change, CTextData.GetText("CLAN_MESSAGE_36"));
        return false;
    }

    protected override void Open(MenuChange change) => base.Open(change.WithTab<TAB_DEFINE>("TAB", static tab => tab));
}
