/*
 * Turns what the game holds in memory about the player's account into one text, a line for each
 * entry, so that two moments can be compared. TellAll only reads the game's managers and sends
 * nothing; TellAllHeard first lets messages on their way arrive, and AskAnew replaces the game's
 * knowledge with fresh answers. To check the game against its server, take a text, call AskAnew,
 * then pass the text to Compare, which tells everything again.
 */
using NetMessage;
using Plumefrolic.Server;
using Q4;
using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic.Pilot;

/// <summary>Everything that the game believes a player owns, to compare it with the server.</summary>
public static class Ledger
{
    const int FerryCrew = 101;

    static InventoryManager Bag => InventoryManager.Instance;

    /// <summary>Forgets everything, and requests it from the server again.</summary>
    public static void AskAnew(GamePilot pilot)
    {
        // Two flags, because the login must be answered before the lists are requested. The
        // callbacks set them while the waits run the game.
        bool known = false, told = false;
        Bag.InitHaveItem();
        CNetwork.Instance.ForgetInformation();
        CNetwork.Instance.GAME_REQ_LOGIN_USER().Await(() => known = true);
        pilot.Wait("the player is logged in", () => known);
        CNetwork.Instance.networkInfoHelper.RequestInfos(
            [
                GAME_REQ_CHARLIST_INFO, GAME_REQ_GEARS_INFO, GAME_REQ_GEAR_PIECE_INFO, GAME_REQ_GEAR_SCROLL_INFO,
                GAME_REQ_SKILL_CARD_INFO, GAME_REQ_SPEND_INFO,
                GAME_REQ_TICKET_INFO, GAME_REQ_COSTUME_INFO, GAME_REQ_CADDIE_INFO, GAME_REQ_WORKSHOP_INFO, GAME_REQ_CAMPUS_INFO,
                GAME_REQ_OPEN_MAIL,
                GAME_REQ_COSTUME_PIECE_INFO, GAME_REQ_COSTUME_BOOK_INFO, GAME_REQ_COSTUME_SLOT_MACHINE_INFO, GAME_REQ_GACHA_POINT_DATA,
                GAME_REQ_STUDY_MODE_INFO, GAME_REQ_MISSION_DAILY_INFO, GAME_REQ_BIRDIE_PASS_MISSION,
            ], () => told = true);
        pilot.Wait("all data has arrived", () => told);
    }

    /// <summary>
    /// The same, after everything that the server has sent so far has arrived. On a busy machine, its notices take a while.
    /// </summary>
    public static string TellAllHeard(GamePilot pilot)
    {
        bool heard = false;
        CNetwork.Instance.GAME_REQ_SERVER_TIME().Await(() => heard = true);
        // The time itself isn't used; its answer only marks a point in the traffic. Messages can
        // still be queued when it comes, so the queue must have stopped waiting too.
        pilot.Wait("the server has answered", () => heard && !CNetwork.Instance.mSeqProcess.IsWait);
        pilot.Step(2);
        return TellAll();
    }

    /// <summary>Money, items, what each golfer wears, caddies and letters, as the game knows them.</summary>
    public static string TellAll()
    {
        eITEM_TYPE[] money = [eITEM_TYPE.GOLD, eITEM_TYPE.CASH, eITEM_TYPE.MILEAGE, eITEM_TYPE.CUPIN_KEY, eITEM_TYPE.FRIENDSHIP_POINT,
            eITEM_TYPE.TEAMRANKING_COIN];
        IEnumerable<string> purse =
            money.Select(static kind => $"{kind} {CAccountLevelData.Instance.AccountInfo.GetMoneyByType(kind, -1)}");
        // Sorted by the server's index, because Compare is sensitive to order and a reloaded
        // dictionary may list the same items differently.
        IEnumerable<string> things = Bag.GetHaveItemDic().Values.OrderBy(static item => item.server_idx).Select(static item =>
            $"{item.server_idx} {item.table_idx} x{item.Count} rank {item.rank} worn {item.equip_char_slot} {item.equip_caddie_slot} "
            + $"locked {item.is_lock} level {item.enchant_count} fits {item.fitting_char_slot} {item.fitting_count} in "
            + $"{item.equip_gear_slot} {string.Join(' ', item.gear_abt)}");
        // OfType drops the types for which there is no information, so a caddie without any gets
        // no line.
        IEnumerable<string> caddies = Enumerable.Range(0, (int)eCADDIE_TYPE.MAX)
            .Select(static type => CharacterSlotManager.Instance.GetCaddieInfo((eCADDIE_TYPE)type)).OfType<CADDIE_INFO>()
            .Select(RecordJson.Write);
        return string.Join('\n', [.. purse, .. things, .. caddies, $"points {TeamActivityManager.Instance.CurrentTeamActivityPoint}",
            .. MailManager.Instance.GetMailDic().Values.Select(static mail => $"letter {mail.mailUniqueId}"), TellBook(),
            CGacha.Instance.Card.gachaPoint.ToString(),
            RecordJson.Write(CostumeSlotMachineManager.Instance.m_CostumeSlotMachineInfo)]);
    }

    /// <summary>Fails if anything has changed since.</summary>
    public static void Compare(string before, string when)
    {
        // The lines must match in number and order. The message lists only lines that the other
        // text lacks: if "GOLD 100" became "GOLD 90", just these two appear.
        string[] were = before.Split('\n'), are = TellAll().Split('\n');
        if (!were.SequenceEqual(are))
            throw new PilotFault($"{when}, this was\n{string.Join('\n', were.Except(are))}\nand is\n{string.Join('\n', are.Except(were))}");
    }

    /// <summary>
    /// Puts level, completeness and the completed pieces of D01 on a single line, so one new piece
    /// makes the whole line differ.
    /// </summary>
    static string TellBook()
    {
        CCostumeData clothes = CCostumeData.Instance;
        IEnumerable<int> pieces = ItemManager.Instance.GetCostumeItemByType(eCHAR_TYPE.D01).Values
            .SelectMany(static part => part).Select(static item => item.table_idx);
        return $"book {clothes.GetCostumeBookLevel(eCHAR_TYPE.D01)} {clothes.IsCompleteBook(FerryCrew)} "
            + $"{string.Join(' ', pieces.Where(clothes.IsCompleteItem))}";
    }
}
