/*
 * Writes photo records and empty pictures into the player's album folder, then checks which
 * records AlbumManager keeps, deletes or refuses to make room for. WritePhoto creates the records
 * through PhotoData itself and can change their text afterwards, as a player with an editor would.
 * StoredPhotos reads the folder again at each use, so the tests see what is really on disk.
 */
using Engine;
using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>Which photos the album keeps.</summary>
public sealed class AlbumTests : WorldTest
{
    static string Folder => Path.Combine(AppFolders.Data, "ALBUM", $"{LoginData.Instance.playerID}");

    /// <summary>
    /// Sorted, because the file system guarantees no order. Pictures in subfolders are not
    /// included, and a missing folder throws.
    /// </summary>
    static string[] StoredPhotos => [.. Directory.GetFiles(Folder).Select(static file => Path.GetFileName(file)!).Order()];

    /// <summary>
    /// By default, the old and the new text are equal, so the replacement changes nothing.
    /// </summary>
    static string WritePhoto(int day, bool isFavourite = false, string oldText = "\"holeNumber\":4", string newText = "\"holeNumber\":4")
    {
        var photo = new PhotoData
        {
            type = ePHOTO_TYPE.SCORE, course = "MAP_C02_NAME", hole = 4, tee = 1, mode = "SINGLE_GAME_MODE_TOUR", isFavourite = isFavourite,
            date = new DateTime(2026, 3, day, 16, 5, 9), holeScore = eSCORE.SCORE_BIRDIE,
        };
        Directory.CreateDirectory(Folder);
        // Repeats the date of the record with a two-digit day, so sorting by name is sorting by
        // age: day 5 gives PHOTO_20260305160509.
        string name = $"PHOTO_202603{day:00}160509";
        foreach (string pictures in new[] { "IMG", "IMG_THUMB" })
        {
            Directory.CreateDirectory(Path.Combine(Folder, pictures));
            File.WriteAllText(Path.Combine(Folder, pictures, name + ".JPG"), "");
        }
        File.WriteAllText(Path.Combine(Folder, name), photo.ToJSON().ToJsonString().Replace(oldText, newText));
        return name;
    }

    [Fact]
    public void The_oldest_photos_make_room_but_favourites_stay()
    {
        string[] photos = [.. Enumerable.Range(1, 22).Select(static day => WritePhoto(day, isFavourite: day <= 2))];
        Assert.True(AlbumManager.Instance.CheckWritable());
        // Of 22 photos, those of days 3, 4 and 5 are deleted, which leaves 19. Days 1 and 2 are
        // older but favourites.
        Assert.Equal([.. photos[..2], .. photos[5..]], StoredPhotos);
    }

    /// <summary>A golfer who plays automatically also celebrates behind a minimised window.</summary>
    [Fact]
    public void An_old_photo_stays_when_there_is_no_new_one_to_replace_it()
    {
        for (int day = 1; day <= AlbumManager.PHOTO_MAX; day++) WritePhoto(day);
        // No picture can be taken here, so the full album must not give up a photo in advance.
        RoundPhoto.Take(new PhotoData { type = ePHOTO_TYPE.SCORE });
        Assert.Equal(AlbumManager.PHOTO_MAX, StoredPhotos.Length);
    }

    [Fact]
    public void An_album_full_of_favourites_accepts_no_more()
    {
        for (int day = 1; day <= AlbumManager.PHOTO_MAX; day++) WritePhoto(day, isFavourite: true);
        Assert.False(AlbumManager.Instance.CheckWritable());
        Assert.Equal(AlbumManager.PHOTO_MAX, StoredPhotos.Length);
    }

    /// <summary>Neither the badge nor the limit of a full album may remain when the photos are gone.</summary>
    [Fact]
    public void Photos_deleted_outside_the_game_make_room()
    {
        for (int day = 1; day <= AlbumManager.PHOTO_MAX; day++) WritePhoto(day, isFavourite: true);
        AlbumManager album = AlbumManager.Instance;
        album.OnAlbumShown(AlbumManager.Load());
        Directory.Delete(Folder, recursive: true);
        album.IsAlbumNotification = true;
        // The album still counts as full, as its manager remembers the state from when it was last
        // shown. Only showing it again, now without a folder, updates the limit and the badge.
        Assert.False(album.CheckWritable());
        album.OnAlbumShown(AlbumManager.Load());
        Assert.Equal((true, false), (album.CheckWritable(), album.IsAlbumNotification));
    }

    /// <summary>One album contains the player's photos from all servers.</summary>
    [Theory]
    [InlineData("http://192.0.2.7:10003/", 1)]
    [InlineData(WebDefine.URL_ALPHA, 0)]
    public void Starting_over_on_somebody_elses_server_keeps_the_photos(string server, int expectedCount)
    {
        WritePhoto(1);
        // The server must be set before the reset, which decides by it whether the photos are
        // deleted.
        WebDefine.InitAutoURL(server);
        AlbumManager.OnAccountReset();
        Assert.Equal(expectedCount, StoredPhotos.Length);
    }

    /// <summary>Nobody may brag with scores that were only edited.</summary>
    [Fact]
    public void Tampered_records_are_discarded()
    {
        string untouchedPhoto = WritePhoto(1);
        // The favourite mark is the one value that may differ from what was written, since players
        // change it themselves.
        string favouritePhoto = WritePhoto(2, oldText: "\"favourite\":false", newText: "\"favourite\":true");
        // If the searched text were missing from the record, nothing would be replaced, the photo
        // would stay and the test would fail.
        WritePhoto(3, oldText: "\"score\":3", newText: "\"score\":0");
        WritePhoto(4, oldText: "2026 4", newText: "2025 4");
        File.WriteAllText(Path.Combine(Folder, "PHOTO_20260305160509"), "{");
        File.WriteAllText(Path.Combine(Folder, "notes.txt"), "");
        // This check also cleans the folder: edited records, unreadable ones and files that are no
        // photos are gone afterwards.
        Assert.True(AlbumManager.Instance.CheckWritable());
        Assert.Equal([untouchedPhoto, favouritePhoto], StoredPhotos);
    }
}
