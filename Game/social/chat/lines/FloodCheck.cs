namespace Plumefrolic;

/// <summary>Prevents the player from sending too many messages, or the same one repeatedly, while a chat window is open.</summary>
public sealed class FloodCheck
{
    const int MAX_SPAM_LIMIT = 2;
    const double MinInterval = 1, MuteSeconds = 30;

    double lastMsgTimeStamp = double.NegativeInfinity;
    double? forbiddenStartTime;
    (eCHAT_TYPE Type, string Text) lastMessage = (eCHAT_TYPE.CHANNELINFO, "");
    int wordMatchCount, intervalCount;

    public bool IsMuted
    {
        get
        {
            if (forbiddenStartTime is not { } start || Clock.RealTime - start <= MuteSeconds) return forbiddenStartTime is not null;
            (forbiddenStartTime, wordMatchCount, intervalCount) = (null, 0, 0);
            return false;
        }
    }

    /// <returns>The message for the player if the text can't be sent; null if it can.</returns>
    public string? SpamCheck(eCHAT_TYPE chatType, string text)
    {
        if (IsMuted) return "CHAT_INSTANT_MSG05";
        double now = Clock.RealTime;
        if (now - lastMsgTimeStamp < MinInterval)
        {
            if (++intervalCount < MAX_SPAM_LIMIT) return null;
            forbiddenStartTime = now;
            return "CHAT_INSTANT_MSG05";
        }
        lastMsgTimeStamp = now;
        bool isSame = lastMessage == (chatType, text);
        if (lastMessage.Type != chatType) intervalCount = 0;
        lastMessage = (chatType, text);
        wordMatchCount = isSame ? wordMatchCount + 1 : 0;
        return wordMatchCount >= MAX_SPAM_LIMIT ? "CHAT_INSTANT_MSG04" : null;
    }
}
