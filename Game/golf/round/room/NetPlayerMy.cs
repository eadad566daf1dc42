using NetMessage;

namespace Plumefrolic;

/// <summary>The participant of this device. There is one, and the room keeps it from game to game.</summary>
public sealed class NetPlayerMy : NetPlayer
{
    /// <summary>Makes the play deck of the characters that the player chose, in turn order.</summary>
    public void SetTagTurnInfo(IReadOnlyList<eCHAR_TYPE> turnInfo)
    {
        if (turnInfo.Count == 0) turnInfo = [eCHAR_TYPE.D01];
        ReplaceDeck([.. turnInfo.Where(type => type <= eCHAR_TYPE.D06).Select(CharacterSlotManager.Instance.MakeDeckInfo)]);
    }
}
