using System.Globalization;

namespace Plumefrolic;

/// <content>What testers ask for. Only a server that was started for them answers.</content>
public sealed partial class CNetwork
{
    /// <param name="enchantCount">Only gear has levels.</param>
    public SentRequest GAME_REQ_CHEAT_GETITEM(eITEM_TYPE itemType, int itemId, int count, int enchantCount = 0) =>
        Send(new sGAME_REQ_CHEAT_GETITEM
        {
            itemType = (byte)itemType, itemId = itemId, cnt = count, enchantCount = itemType == eITEM_TYPE.GEAR ? enchantCount : 0,
        });

    public SentRequest GAME_REQ_GEAR_ENCHANT_CHEAT(GEAR_SIMPLE_INFO gear) =>
        Send(new sGAME_REQ_CHEAT_ENCHANT_SUCCESS { enchantGearType = gear.gearType, enchantGear = gear.itemUniqueId });

    void OnGameAnsCheatGetitem(sGAME_ANS_CHEAT_GETITEM msg)
    {
        if (Accept(msg)) Items.setServerRewardInfo(msg.itemInfo);
    }

    /// <summary>A trophy that is complete now is handed over in the lobby.</summary>
    void OnGameAnsCheatSetPride(sGAME_ANS_CHEAT_SET_PRIDE msg)
    {
        if (!Accept(msg)) return;
        Prides.Forget();
        Prides.Ask();
    }

    void OnGameAnsCheatTimeAdjust(sGAME_ANS_CHEAT_TIME_ADJUST msg)
    {
        if (Accept(msg)) TakeTime(msg.changeTime, "Set Server({0}) Time : {1}");
    }

    /// <summary>Another tester has set it.</summary>
    void OnGameNotCheatTimeAdjust(sGAME_NOT_CHEAT_TIME_ADJUST msg) => TakeTime(msg.changeTime, "Notice!! ] Set Server({0}) Time : {1}");

    static void TakeTime(DBTIMESTAMP time, string told)
    {
        ServerClock.SetStartTimeAsLogin(time);
        UIWindowManager.Instance?.ShowMessagePopup(
            string.Format(CultureInfo.InvariantCulture, told, WebDefine.cur_type, ServerClock.GetCurrentTime()));
        Changes.Mark();
    }
}
