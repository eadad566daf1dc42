/*
 * Turns the game's idea of a player's belongings into text, one line for each thing, so that two
 * moments can be compared. A caller keeps such a description, lets something happen or calls
 * ReloadFromServer, and then hands the old text to CheckUnchanged, which describes everything
 * again and reports the lines that differ. The comparison depends on order, so whatever is added
 * to Describe has to come out in the same order each time.
 */
using NetMessage;
using Plumefrolic.Server;
using Q4;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic.Pilot;

/// <summary>Everything that the game believes a player owns, to compare it with the server.</summary>
public static class Possessions
{
    const int FerryCrewSet = 101;

    static InventoryManager Inventory => InventoryManager.Instance;

    /// <summary>Forgets everything, and requests it from the server again.</summary>
    public static void ReloadFromServer(GamePilot pilot)
    {
        bool isLoggedIn = false, hasInformation = false;
        // The game's own copy is cleared before anything is requested, so that a later description
        // rests on the server's replies and not on old entries.
        Inventory.InitHaveItem();
        CNetwork.Instance.ForgetInformation();
        CNetwork.Instance.GAME_REQ_LOGIN_USER().Await(() => isLoggedIn = true);
        // The requests below are sent only once the login has been answered.
        pilot.WaitSilently("the player is logged in", () => isLoggedIn);
        // Data that Describe prints has to be requested here or arrive with the login, or a
        // comparison after a reload says nothing about the server's copy.
        CNetwork.Instance.networkInfoHelper.RequestInfos(
            [
                GAME_REQ_CHARLIST_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_GEAR_PIECE_INFO, GAME_REQ_GEAR_SCROLL_INFO,
                GAME_REQ_SKILL_CARD_INFO, GAME_REQ_SPEND_INFO,
                GAME_REQ_TICKET_INFO, GAME_REQ_COSTUME_INFO, GAME_REQ_CADDIE_INFO, GAME_REQ_WORKSHOP_INFO, GAME_REQ_CAMPUS_INFO,
                GAME_REQ_OPEN_MAIL,
                GAME_REQ_COSTUME_PIECE_INFO, GAME_REQ_COSTUME_BOOK_INFO, GAME_REQ_COSTUME_SLOT_MACHINE_INFO, GAME_REQ_GACHA_POINT_DATA,
                GAME_REQ_STUDY_MODE_INFO, GAME_REQ_MISSION_DAILY_INFO, GAME_REQ_BIRDIE_PASS_MISSION,
            ], () => hasInformation = true);
        pilot.WaitSilently("all data has arrived", () => hasInformation);
    }

    /// <summary>
    /// The same, after everything that the server has sent so far has arrived. On a busy machine, its notices take a while.
    /// </summary>
    public static string DescribeAfterNotices(GamePilot pilot)
    {
        bool hasAnswer = false;
        // The time itself is not used: the request is a marker, whose answer shows that the server
        // has got this far. The message queue must be idle as well, since received notices may
        // still be waiting there.
        CNetwork.Instance.GAME_REQ_SERVER_TIME().Await(() => hasAnswer = true);
        pilot.WaitSilently("the server has answered", () => hasAnswer && !CNetwork.Instance.mSeqProcess.IsWait);
        pilot.Step(2);
        return Describe();
    }

    /// <summary>Money, items, what each golfer wears, caddies and letters, as the game knows them.</summary>
    public static string Describe()
    {
        eITEM_TYPE[] currencies = [eITEM_TYPE.GOLD, eITEM_TYPE.CASH, eITEM_TYPE.MILEAGE, eITEM_TYPE.CUPIN_KEY, eITEM_TYPE.FRIENDSHIP_POINT,
            eITEM_TYPE.TEAMRANKING_COIN];
        IEnumerable<string> amounts =
            currencies.Select(static kind => $"{kind} {CAccountLevelData.Instance.AccountInfo.GetMoneyByType(kind, -1)}");
        // Sorted by the server's index, because a dictionary promises no order and a reload may
        // fill it differently.
        IEnumerable<string> items = Inventory.GetHaveItemDic().Values.OrderBy(static item => item.server_idx).Select(static item =>
            $"{item.server_idx} {item.table_idx} x{item.Count} rank {item.rank} worn {item.equip_char_slot} {item.equip_caddie_slot} "
            + $"locked {item.is_lock} level {item.enchant_count} fits {item.fitting_char_slot} {item.fitting_count} in "
            + $"{item.equip_gear_slot} {string.Join(' ', item.gear_abt)}");
        // Asks for each type from 0 to MAX - 1; OfType drops the nulls of types without
        // information.
        IEnumerable<string> caddies = Enumerable.Range(0, (int)eCADDIE_TYPE.MAX)
            .Select(static type => CharacterSlotManager.Instance.GetCaddieInfo((eCADDIE_TYPE)type)).OfType<CADDIE_INFO>()
            .Select(RecordJson.Write);
        // Joined with line breaks because CheckUnchanged splits the text at them again.
        return string.Join('\n', [.. amounts, .. items, .. caddies, $"points {TeamActivityManager.Instance.CurrentTeamActivityPoint}",
            .. MailManager.Instance.GetMailDic().Values.Select(static mail => $"letter {mail.mailUniqueId}"), DescribeCostumeBook(),
            CGacha.Instance.CurrentCard.gachaPoint.ToString(),
            RecordJson.Write(CostumeSlotMachineManager.Instance.m_CostumeSlotMachineInfo)]);
    }

    /// <summary>Fails if anything has changed since.</summary>
    public static void CheckUnchanged(string stateBefore, string occasion)
    {
        // Describes the present state without waiting, so replies must have arrived before the
        // call. If gold went from 100 to 150, the message shows only "GOLD 100" and "GOLD 150", as
        // Except removes the lines that both sides share.
        string[] linesBefore = stateBefore.Split('\n'), linesNow = Describe().Split('\n');
        if (!linesBefore.SequenceEqual(linesNow))
            throw new PilotException(
                $"{occasion}, this was\n{string.Join('\n', linesBefore.Except(linesNow))}\nand is\n{string.Join('\n', linesNow.Except(linesBefore))}");
    }

    static string DescribeCostumeBook()
    {
        CCostumeData clothes = CCostumeData.Instance;
        // Flattens D01's costume lists into table indices, of which only the completed ones are
        // printed below.
        IEnumerable<int> pieces = ItemManager.Instance.GetCostumeItemByType(eCHAR_TYPE.D01).Values
            .SelectMany(static items => items).Select(static item => item.table_idx);
        return $"book {clothes.GetCostumeBookLevel(eCHAR_TYPE.D01)} {clothes.IsCompleteBook(FerryCrewSet)} "
            + $"{string.Join(' ', pieces.Where(clothes.IsCompleteItem))}";
    }
}
