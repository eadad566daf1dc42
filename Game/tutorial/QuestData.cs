namespace Plumefrolic;

/// <summary>A step of a quest. Training rounds and acts of the story have some of their own.</summary>
public sealed class QuestData
{
    public int mID;
    public eQUEST_TYPE mType;

    /// <summary>A text key.</summary>
    public string mDesc = "";

    public bool mClear;

    /// <summary>The server knows that it is done.</summary>
    public bool mClearConfirm;

    public string QuestDescription => CTextData.GetText(mDesc);
}
