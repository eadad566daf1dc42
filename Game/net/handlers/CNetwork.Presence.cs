/*
 * Shows beside the players' names who has lost the connection or has a poor one; without an open
 * round the marks are null and nothing is drawn.
 */
namespace Plumefrolic;

/// <content>How the others of an online round are connected.</content>
public sealed partial class CNetwork
{
    static UIConnectionMarks? MarksOf(long player) => UIWindowManager.Instance?.InGame?.CurrentUINameCardGroup?.MarksOf(player);

    void OnGameNotPlayerClose(sGAME_NOT_PLAYER_CLOSE msg)
    {
        // The state is kept with the participant, apart from the marks, which exist only on
        // screen.
        if (Room.GetPlayerByVexaID(msg.closingUserVexaKey) is { } participant)
            participant.PlayerConnectingState = PlayerConnectState.DISCONNECTED;
        MarksOf(msg.closingUserVexaKey)?.ShowDisconnectUI(show: true);
    }

    void OnGameNotGamePlayerNetworkStatus(sGAME_NOT_GAME_PLAYER_NETWORK_STATUS msg) =>
        MarksOf(msg.playerVexaKey)?.ShowConnectStateUI(poor: msg.networkStatus == 0);
}
