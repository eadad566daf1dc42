/*
 * Requests the state and the last result of games between clans, and passes accepted answers to
 * ClanWar or to the result window.
 */
namespace Plumefrolic;

/// <content>Games between clans.</content>
public sealed partial class CNetwork
{
    public void GAME_REQ_CLUB_WAR_MAIN() => Send(new sGAME_REQ_CLUB_WAR_MAIN());

    public void GAME_REQ_CLUB_WAR_MAIN_MODIFIABLE() => Send(new sGAME_REQ_CLUB_WAR_MAIN_MODIFIABLE());

    public void GAME_REQ_CLUB_WAR_RESULT_GAME() => Send(new sGAME_REQ_CLUB_WAR_RESULT_GAME());

    void OnGameAnsClubWarMain(sGAME_ANS_CLUB_WAR_MAIN msg)
    {
        if (Accept(msg)) ClanWar.SetClanWarMainUIInfo(msg.mainInfo);
    }

    void OnGameAnsClubWarMainModifiable(sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE msg)
    {
        if (Accept(msg)) ClanWar.SetClanWarMainModifiable(msg);
    }

    void OnGameAnsClubWarResultGame(sGAME_ANS_CLUB_WAR_RESULT_GAME msg)
    {
        // The rewards are booked and the result is marked as taken before the window opens, so it
        // opens on belongings that are already up to date.
        if (!Accept(msg)) return;
        foreach (List<ITEM_INFO> rewards in msg.rewardItem) ItemManager.Instance.setServerRewardInfo(rewards);
        ClanWar.TakeResult();
        UIWindowManager.Instance?.ShowClanWarGameResult(msg.resultGameInfo);
    }
}
