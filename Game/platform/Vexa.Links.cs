using System.Collections;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <content>
/// Links to external accounts. If one already belongs to another player, the player chooses between the two. After any change, the game
/// logs in again.
/// </content>
public sealed partial class Vexa
{
    /// <summary>The other player to whom the linked account belongs.</summary>
    AuthV4.PlayerInfo? conflictAccoundInfo;

    public void Connect(AuthV4.ProviderType provider) =>
        AuthV4.connect(provider, (result, playerInfo) => onAuthV4Connect(provider, result, playerInfo));

    void onAuthV4Connect(AuthV4.ProviderType provider, ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        if (result.isSuccess)
        {
            Login.AddProvider(new AuthV4.ProviderInfo { providerType = provider, providerUserId = "1" });
            LogInAgain(static () => UI_Login.Instance?.LoginToVexaAccount());
        }
        else if (result.errorCode == ResultAPI.ErrorCode.CONFLICT_PLAYER && playerInfo is not null)
        {
            conflictAccoundInfo = playerInfo;
            Web.GAME_REQ_USER_INFO(playerInfo.playerId);
        }
    }

    /// <summary>Lets the player choose which of the two teams to keep.</summary>
    /// <param name="answer">The game server's data about the other player.</param>
    public void ShowConflictSelection(JsonNode answer)
    {
        if (conflictAccoundInfo is not { } conflictPlayer) return;
        Action<long> onChosen = SelectConflict;
        TeamSummary otherTeam = TeamSummary.Read(conflictPlayer.playerId, answer), ownTeam = TeamSummary.Current;
        otherTeam = otherTeam with
        {
            Consequence = GetConsequence(ownTeam, isDeleted: !Login.isGuestLogin),
            Providers = [.. conflictPlayer.providerInfoData.Select(static account => account.providerType)],
        };
        ownTeam = ownTeam with { Consequence = GetConsequence(otherTeam, isDeleted: conflictPlayer.providerInfoData.Count > 1) };
        Windows?.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UIAccountSelect), new Metadata
        {
            { UIAccountSelect.TeamsKey, (TeamSummary[])[otherTeam, ownTeam] },
            { UIAccountSelect.OnChosenKey, onChosen },
        });

        static string GetConsequence(TeamSummary abandonedTeam, bool isDeleted) =>
            CTextData.GetTextFormat(isDeleted ? "OPTION_ACCOUNT_LINK_DELETE" : "OPTION_ACCOUNT_LINK_LOGOUT", abandonedTeam.Name);
    }

    public void SelectConflict(long vexaKey) => AuthV4.selectConflict(vexaKey, onAuthV4ShowConflictSelection);

    void onAuthV4ShowConflictSelection(ResultAPI result, AuthV4.PlayerInfo? playerInfo)
    {
        if (!result.isSuccess || playerInfo is null || conflictAccoundInfo is not { } conflictPlayer) return;
        long previousPlayerId = Login.playerID;
        SetPlayer(playerInfo);
        Login.isVexaAuth = false;
        if (playerInfo.playerId == previousPlayerId)
            LogInAgain(() => Web.GAME_REQ_BIND_ACCOUNT_INFO(conflictPlayer.playerId, previousPlayerId));
        else LogInAgain(BindSuccess);
    }

    /// <summary>Continues the login once the game's server knows the choice.</summary>
    public void BindSuccess()
    {
        Login.isBindAccount = true;
        AuthenticatePlayer();
    }

    /// <summary>Disconnects, gives the server time to remove the player, and then continues.</summary>
    void LogInAgain(Action continueLogin)
    {
        Login.isBindAccount = true;
        Network.DisconnetServer();
        Windows?.ForceCloseAllMenu();
        SceneLogin.Enter();
        StartRoutine(ContinueLater());

        IEnumerator ContinueLater()
        {
            yield return Wait.Seconds(CGlobalData.Instance.GetChangeServerDelay());
            GetUserProfile([Login.playerID]);
            continueLogin();
        }
    }
}
