/*
 * Plays the intro's subtitles and its film from small templates written by the tests, and checks
 * what is shown at chosen moments. OwnContent stores the markup under a name, from which
 * Content.Load then reads it.
 */
using Xunit;

public sealed class IntroTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void EveryLineHasItsTimeHoweverSlowTheFrames()
    {
        _content.Write("Words", """<Label Name="Words"><IntroSubtitles _text="@Words"/></Label>""");
        Label words = Content.Load<Template>("Words")!.Instantiate().Get<Label>()!;
        foreach (
            (float until, string key) in new[]
            {
                (18.8f, "Intro_shot_2_text_2"),
                (19.3f, "Intro_shot_3_text_1"),
                (25.8f, "Intro_shot_3_text_1"),
                (26.4f, "Intro_shot_3_text_2"),
                (100f, "Intro_shot_9_text_2"),
            }
        )
        {
            // The time runs on from one row to the next, so each bound counts from the start.
            // Steps of 0.23 end at the first multiple not below it: 18.8 is reached after 82
            // steps, at 18.86.
            for (_passed += 0; _passed < until; _passed += 0.23f)
                Loop.Frame(0.23f);
            Assert.Equal(key, words.Key);
        }
    }

    private float _passed;

    [Fact]
    public void TheFilmShowsEachSetForItsShotAndEndsOnce()
    {
        _content.Write(
            "Film",
            """
            <Rect>
              <Film Camera="@Eye" Curtain="@Dark"><Shots><Shot Seconds="1" To="2 0 0" Set="@First"/> <Shot Seconds="2" From="5 0 0" To="5 0 0" Set="@Second"/></Shots></Film>
              <Object Name="Eye"><Camera/></Object> <Panel Name="Dark"/> <Object Name="First"/> <Object Name="Second"/>
            </Rect>
            """
        );
        Node stage = Content.Load<Template>("Film")!.Instantiate();
        string Shown() => string.Concat(new[] { "First", "Second" }.Where(name => stage.Find(name)!.Active));
        Film film = stage.Get<Film>()!;
        int ends = 0;
        // Play is called from this handler, so the film stands at its first set until Prepare is
        // called below.
        film.Prepared += _ => film.Play();
        film.Finished += _ => ends++;
        Loop.Run(0.5f);
        Assert.Equal(("First", 0f), (Shown(), stage.Find("Eye")!.Position.X));
        film.Prepare();
        Loop.Run(0.5f);
        // Halfway through a shot of one second towards x = 2 the camera is near 1.
        Assert.InRange(stage.Find("Eye")!.Position.X, 0.8f, 1.1f);
        Loop.Run(1);
        Assert.Equal(("Second", 5f, 0), (Shown(), stage.Find("Eye")!.Position.X, ends));
        // This makes 4.5 seconds for shots that last 3, time enough for a second ending to be
        // counted.
        Loop.Run(3);
        Assert.Equal(1, ends);
    }
}
