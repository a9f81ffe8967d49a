using Microsoft.Data.Sqlite;
using System.Security.Cryptography;
using System.Text;

namespace Backend;

public enum Credential { Device, Token }
