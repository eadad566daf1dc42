namespace Plumefrolic;

/// <content>The pictures of players.</content>
public sealed partial class Vexa
{
    /// <summary>By which players keep their pictures with the platform.</summary>
    public const string PictureName = "picture";

    const string EscapedSlash = "\\/";

    readonly Dictionary<long, string> m_ProfileImageDic = [];

    public string GetUserProfileImage(long vexaKey) => m_ProfileImageDic.GetValueOrDefault(vexaKey, "");

    public void SetUserProfileImage(long vexaKey, string profileImageURL) =>
        m_ProfileImageDic[vexaKey] = profileImageURL.Replace(EscapedSlash, "/");

    void SetUserProfileImage(AuthV4.ProfileInfo profile) => SetUserProfileImage(profile.playerId, profile.playerImageUrl);

    /// <summary>A new login asks for them anew.</summary>
    public void ForgetPictures()
    {
        m_ProfileImageDic.Clear();
        ProfileSpritePool.Instance.Release();
    }

    /// <summary>Asks for the pictures of players; those who have none keep the one that is known.</summary>
    /// <param name="failed">The platform couldn't say.</param>
    public void GetUserProfile(IEnumerable<long> userList, Action? failed = null) => AuthV4.getProfile(userList, (result, profiles) =>
    {
        if (!result.isSuccess)
        {
            failed?.Invoke();
            return;
        }
        foreach (AuthV4.ProfileInfo profile in profiles)
            if (profile.playerImageUrl != "") SetUserProfileImage(profile);
        Changes.Mark();
    });

    /// <summary>From now on others see the player so.</summary>
    public void SetOwnPicture(string look) => DataStore.set(PictureName, look, result =>
    {
        if (!result.isSuccess)
        {
            UIWindowManager.Instance?.ShowInstancePopup("WERR_CATCHED_EXCEPTION");
            return;
        }
        Login.SetProfileImageUrl(look);
        Changes.Mark();
    });
}
