using System.Globalization;

namespace Plumefrolic;

/// <content>Lets testers send letters to themselves.</content>
public sealed partial class MailManager
{
    const string AmountHelp = "itemCount, mailCount", ItemHelp = "itemID, mailCount", ItemsHelp = "itemID, itemCount, mailCount";

    [CheatMenu("Cheat/Mail/SendMailCash", Help = AmountHelp)]
    static void CheatSendMailCash(string itemCount, string mailCount) => Send(eITEM_TYPE.CASH, 0, itemCount, mailCount);

    [CheatMenu("Cheat/Mail/SendMailGold", Help = AmountHelp)]
    static void CheatSendMailGold(string itemCount, string mailCount) => Send(eITEM_TYPE.GOLD, 0, itemCount, mailCount);

    [CheatMenu("Cheat/Mail/SendMailEventModeTicket", Help = ItemsHelp)]
    static void CheatMailEventModeTicketSend(string itemID, string itemCount, string mailCount) =>
        Send(eITEM_TYPE.EVENT_TICKET, ParseNumber(itemID), itemCount, mailCount);

    [CheatMenu("Cheat/Mail/SendMailGear", Help = ItemHelp)]
    static void CheatSendMailGear(string itemID, string mailCount)
    {
        if (FindItem(itemID) is { } item)
            Send(eITEM_TYPE.GEAR, item.table_idx, "1", mailCount, (byte)CUtil.GetItemTypeToGearType(item.type));
    }

    [CheatMenu("Cheat/Mail/SendMailCostume", Help = ItemHelp)]
    static void CheatSendMailCostume(string itemID, string mailCount)
    {
        if (FindItem(itemID) is { } item)
            Send(eITEM_TYPE.COSTUME, item.table_idx, "1", mailCount, (byte)ItemManager.GetServerCostumeType(item.type));
    }

    [CheatMenu("Cheat/Mail/SendMailPackage", Help = "itemID")]
    static void CheatSendMailPackage(string itemID) =>
        SendPackage(eITEM_TYPE.PACKAGE, itemID, CPackageShop.Instance.GetItemsById(ParseNumber(itemID)) is not null,
            "There is no such package.");

    [CheatMenu("Cheat/Mail/SendMailPeriodPackage", Help = "itemID")]
    static void CheatSendMailPeriodPackage(string itemID) => SendPackage(eITEM_TYPE.PERIOD, itemID,
        CPackageShop.Instance.GetPeriodPackageReward(ParseNumber(itemID)) is not null, "There is no such package with daily rewards.");

    [CheatMenu("Cheat/Mail/SendMailETC", Help = ItemsHelp)]
    static void CheatSend(string itemID, string itemCount, string mailCount)
    {
        if (FindItem(itemID) is { } item) Send(ItemManager.GetServerKind(item.type), item.table_idx, itemCount, mailCount);
    }

    static ItemData? FindItem(string itemID)
    {
        ItemData? item = Items.Find(ParseNumber(itemID));
        if (item is null) UIWindowManager.Instance?.ShowInstancePopupText("There is no such item.");
        return item;
    }

    static void SendPackage(eITEM_TYPE kind, string itemID, bool exists, string errorText)
    {
        if (exists) Send(kind, ParseNumber(itemID), "1", "1");
        else UIWindowManager.Instance?.ShowInstancePopupText(errorText);
    }

    static void Send(eITEM_TYPE kind, int itemId, string itemCount, string mailCount, byte subType = 0) =>
        Network.Send(new sGAME_REQ_CHEAT_MAIL_SEND
        {
            itemType = (byte)kind, subType = subType, itemId = itemId, itemCount = ParseNumber(itemCount),
            mailCount = ParseNumber(mailCount),
        });

    static int ParseNumber(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
