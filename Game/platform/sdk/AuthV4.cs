namespace Plumefrolic;

/// <summary>
/// Who plays, by the word of the platform. This build has none, so the device vouches for its one player. Answers come a frame later.
/// </summary>
public static partial class AuthV4
{
    static readonly ResultAPI Success = new(ResultAPI.ErrorCode.SUCCESS);

    /// <param name="listener">Whether the player can be signed in without being asked, the device's number, and the ways to sign in.</param>
    public static void setup(Action<ResultAPI, bool, string, IReadOnlyList<ProviderType>> listener) =>
        AnswerLater(() => listener(Success, true, PlatformAccount.LoadOrCreate().did.ToString(), []));

    /// <summary>Asks the player to sign in.</summary>
    public static void showSignIn(Action<ResultAPI, PlayerInfo?> listener) => AnswerLater(() => listener(Success, SignedIn()));

    public static void signOut(Action<ResultAPI> listener) => AnswerLater(() => listener(Success));

    /// <summary>Tells what keeps players out at the moment.</summary>
    public static void checkMaintenance(bool isShow, Action<ResultAPI, IReadOnlyList<AuthV4MaintenanceInfo>> listener) =>
        AnswerLater(() => listener(Success, []));

    static PlayerInfo SignedIn()
    {
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        return new PlayerInfo(account.playerId, "", "", account.playerToken, account.did.ToString());
    }

    static void AnswerLater(Action answer)
    {
        UpdateCaller.AddUpdateCallback(Once);

        void Once()
        {
            UpdateCaller.RemoveUpdateCallback(Once);
            answer();
        }
    }

    /// <summary>The way in that asks the player only if it must.</summary>
    public static class Helper
    {
        public static void signIn(Action<ResultAPI, PlayerInfo?> listener) => showSignIn(listener);
    }
}
