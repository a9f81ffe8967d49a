/*
 * Sorts the nicknames into the lists from which BotNameGenerator builds names: first halves,
 * second halves and names that stand alone.
 */
namespace Grimwall;

/// <summary>The catalog of bots' nicknames.</summary>
public sealed class BotNickname : BaseCatalog<Nick>
{
    public string[] FirstHalf { get; private set; } = [];
    public string[] SecondHalf { get; private set; } = [];
    public string[] Alone { get; private set; } = [];

    public override void Init(Nick[]? response)
    {
        // A missing response keeps the lists as they were.
        if (response is null)
            return;
        base.Init(response);
        // OnlyBot decides first: such a nick goes to Alone whatever its Part says.
        FirstHalf = Names(nick => !nick.Part && !nick.OnlyBot);
        SecondHalf = Names(nick => nick.Part && !nick.OnlyBot);
        Alone = Names(nick => nick.OnlyBot);

        string[] Names(Func<Nick, bool> which) => [.. response.Where(which).Select(nick => nick.Name)];
    }
}
