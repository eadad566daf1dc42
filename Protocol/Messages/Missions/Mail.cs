/*
 * Carries the mailbox: opening it, reading chosen mails and being told of new ones. Reading can
 * cover several mails at once, and the answer lists the mails to delete along with the items
 * received.
 */
namespace NetMessage;

public sealed class sGAME_REQ_OPEN_MAIL : AsyncSocketClass;

public sealed class sGAME_ANS_OPEN_MAIL : Answer
{
    public DBTIMESTAMP reloadTime = new();
    public List<MAIL_INFO> mailInfo = [];
}

public sealed class sGAME_REQ_READ_MAIL : AsyncSocketClass
{
    public List<_DATA> readMails = [];

    /// <summary>
    /// Ties a choice to its mail, so one request can pick differently for different mails.
    /// </summary>
    public class _DATA
    {
        public long mailUniqueId;
        public byte selectNum;
    }
}

public sealed class sGAME_ANS_READ_MAIL : Answer
{
    public List<long> deleteMailUniqueId = [];
    public List<List<ITEM_INFO>> itemInfo = [];
}

public sealed class sGAME_NOT_SEND_MAIL : AsyncSocketClass
{
    public MAIL_INFO mailInfo = new();
}

public sealed class sGAME_NOT_SEND_MAILS : AsyncSocketClass
{
    public List<MAIL_INFO> mailInfos = [];
}
