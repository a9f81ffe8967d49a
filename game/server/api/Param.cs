using System.Globalization;
using Dal.Core;

namespace Dal.Transport;

/// Which values of the last sign-in travel as headers.
[Flags]
public enum Param { Token = 1, UserId = 2, Store = 4 }
