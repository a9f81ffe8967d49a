namespace Grimwall;

/// <summary>A window of rows, which a tuning asset fills. A row is known by its title.</summary>
public sealed class TestRangeTemplatedWindow : TestRangeWindow
{
    [FromTemplate]
    private Node _settingHolder;

    [FromTemplate]
    private Template _settingTemplate;
    private readonly Dictionary<string, TestRangeSettingTemplate> _settings = [];

    /// <summary>Returns the row of that title, reset; the first call with a title adds it at the end.</summary>
    public TestRangeSettingTemplate CreateTemplate(string title)
    {
        if (!_settings.TryGetValue(title, out TestRangeSettingTemplate? row))
        {
            row = _settingTemplate.Instantiate(_settingHolder).Get<TestRangeSettingTemplate>()!;
            row.Node.Name = title;
            _settings[title] = row;
        }
        row.Init(title);
        return row;
    }
}
